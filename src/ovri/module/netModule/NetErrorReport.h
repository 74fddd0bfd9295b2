#pragma once

#include "engine/fields.h"

namespace ovri {

/// The type of the alert that offers a new connection.
inline constexpr const char* RELOGIN_ALERT = "NetErrorModule:showReloginTips";

/// The data of NET_ERROR_REPORT: why the game cannot go on with its connection.
struct NetErrorReport {
    /// 1 to 5 are the server's reasons for a kick-out.
    enum class Type : Int32 {
        Lost = 0,
        Maintenance = 1,
        LoggedInElsewhere = 2,
        Explained = 3,  // by `desc`
        Ended = 4,
        Dismissed = 5,
        KickedOut = 6,  // for any other reason
        NoAnswer = 99,
        LoginRefused = 100,  // by an error code, whose text is `desc`
    };

    Type type = Type::Lost;
    String desc;
    FIELDS(type, desc)
};

}  // namespace ovri
