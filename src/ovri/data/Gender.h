#pragma once

namespace ovri {

/// Of a commander, with the numbers that the server uses.
enum class Gender { Man = 0, Woman = 1 };

}  // namespace ovri
