namespace Brisvale.Desktop;

/// <summary>
/// The left mouse button as the system reports it. raylib only tells whether it is down, and where the pointer is, when a frame
/// begins. So it misses a quick click during a slow frame and each tap on a touchpad, and takes the end of a quick drag for its beginning.
/// </summary>
interface IRawButton
{
    /// <summary>A mark for the last press and one for the last release since the last call; 0 for none.</summary>
    (nuint Press, nuint Release) Read();

    /// <summary>Where the press or release with this mark was, in the measure of raylib's mouse; none when it isn't known.</summary>
    Vector2? PlaceOf(nuint mark);
}
