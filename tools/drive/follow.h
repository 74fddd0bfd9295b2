#pragma once

namespace ovri {

class Driver;

/// Does the next thing that the tutorial asks for: taps where its hand points, or its line away. Before that it waits
/// for the end of a scripted scene or a battle.
void follow(Driver& driver);

}  // namespace ovri
