/*
 * Copies each file that has a length as a sound into one flat folder, and adds a fault for each
 * other one.
 */
using System.IO;

namespace Brisvale.Builder;

/// <summary>Takes the sounds as they are.</summary>
static class SoundBuild
{
    public static void Run(string[] files, string to, ICollection<ContentError> faults)
    {
        foreach (var path in files)
        {
            // File.Copy throws here if the name is already taken in that folder.
            if (new Sound(path).Length > 0) File.Copy(path, Path.Combine(to, Path.GetFileName(path)));
            else faults.Add(new ContentError(path, 0, "can't be read as a sound"));
        }
    }
}
