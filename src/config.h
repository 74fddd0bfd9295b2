#pragma once

#include <optional>

#include "engine/fields.h"

namespace ovri {

/// The switches and addresses of a build, with their shipped values. "settings.json" in the content overrides them, and
/// `--set NAME=VALUE` on the command line overrides that. That file of an update sets a few plain switches alone.
struct Config {
    int DEBUG = 0;  // above 0: the log goes to the console
    bool OPEN_CHEAT = false;
    int PHP_NET_ENV = 0;  // above 0: the test address of the login service
    int REMOTE_LOG = 0;   // above 0: the log goes to REMOTE_LOG_ADDR
    String REMOTE_LOG_ADDR = "127.0.0.1:9514";
    String REMOTE_LOG_TOGGLE = "plumtreegardens";  // typed into the chat, it switches REMOTE_LOG; empty: nothing does
    bool CHECK_VERSION_UPDATE = true;
    bool DEBUG_FPS = false;
    bool DEBUG_MEM = false;

    // No address and no key is built in. Addresses have no "/" at their end.
    String LOGIN_URL;
    String LOGIN_TEST_URL;
    String DEV_UPDATE_URL;    // the update server of desktop builds; empty: there is nothing to update
    String TRACE_LOG_URL;     // until the login service names one
    String TRACE_KEY;         // signs the uploads to the trace log
    String NET_PROBE_HOST;    // iOS tells the state of the network by reaching for it
    String TEST_SERVER_CODE;  // the five hidden taps of the login screen; empty: switched off

    // The design size; setUpDisplay() rewrites it to suit the frame. 0 takes the frame's own size.
    double CONFIG_SCREEN_WIDTH = 640;
    double CONFIG_SCREEN_HEIGHT = 960;
    String CONFIG_SCREEN_ORIENTATION = "portrait";
    String CONFIG_SCREEN_AUTOSCALE = "FIXED_WIDTH";

    FIELDS(DEBUG, OPEN_CHEAT, PHP_NET_ENV, REMOTE_LOG, REMOTE_LOG_ADDR, REMOTE_LOG_TOGGLE, CHECK_VERSION_UPDATE,
           DEBUG_FPS, DEBUG_MEM, LOGIN_URL, LOGIN_TEST_URL, DEV_UPDATE_URL, TRACE_LOG_URL, TRACE_KEY, NET_PROBE_HOST,
           TEST_SERVER_CODE, CONFIG_SCREEN_WIDTH, CONFIG_SCREEN_HEIGHT, CONFIG_SCREEN_ORIENTATION,
           CONFIG_SCREEN_AUTOSCALE)
};

/// One switch given from outside, such as {"DEBUG", "1"}.
struct Setting {
    String name;
    String value;
};

/// The shipped switches, then those of an update, then `settings`. What does not fit is logged and passed over.
Config readConfig(const std::vector<Setting>& settings);

/// The switches of the running client.
Config& config();

}  // namespace ovri
