namespace Brisvale.Game;

/// <summary>What the list says of one bundle.</summary>
/// <param name="name">As the game asks for it.</param>
/// <param name="fileName">The whole address of its download.</param>
/// <param name="version">Grows with each change.</param>
/// <param name="filesize">Bytes; 0 when the list doesn't tell.</param>
/// <param name="fullVersion">Under this the download is kept.</param>
public readonly record struct BundleParams(string name, string fileName, int version, int filesize, int fullVersion);
