#pragma once

// Records that many families carry.

#include "engine/fields.h"

namespace ovri {

/// A text under a key.
struct KeyString {
    Int32 key = 0;
    String value;
    FIELDS(key, value)
};

/// A number under a key.
struct KeyInt32 {
    Int32 key = 0;
    Int32 value = 0;
    FIELDS(key, value)
};

/// A small number under a key.
struct KeyUInt16 {
    Int32 key = 0;
    UInt16 value = 0;
    FIELDS(key, value)
};

/// A number of items.
struct ItemInfo {
    UInt32 itemId = 0;
    Int64 count = 0;  // count gained, lost or drawn
    FIELDS(itemId, count)
};

/// The device, as a login reports it.
struct DeviceInfo {
    String platformId;  // the channel SDK's platform id as text
    String channelId;   // the channel id as text
    String os;          // operating system name
    String osVersion;   // operating system version
    String deviceId;
    String deviceModel;
    String imei;           // the phone's device identity, empty where there is none
    String clientVersion;  // the content version, then the installed package version between "(" and ")"
    FIELDS(platformId, channelId, os, osVersion, deviceId, deviceModel, imei, clientVersion)
};

}  // namespace ovri
