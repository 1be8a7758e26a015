/*
 * Makes a flush to disk fail on purpose and checks what Files.Replace leaves behind. The test
 * saves twice normally, then a third time on a thread whose flush calls the Linux kernel answers
 * with a chosen error. RefuseFlush installs that filter, and WithoutFlush runs the work under it
 * and hands back the IOException, if there was one.
 */
using System.IO;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using System.Threading;
using Brisvale.Desktop;
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>Files on a real disk that says only at the end that it hasn't taken them.</summary>
[SupportedOSPlatform("linux")]
public sealed unsafe partial class DiskFilesTests : IDisposable
{
    /// <summary>
    /// The first two are options of prctl, and the third is the mode that goes with Filter.
    /// </summary>
    const int NoNewRights = 38, Filter = 22, FilterMode = 2;

    readonly string folder = Directory.CreateTempSubdirectory("brisvale-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(5, false)]
    [InlineData(28, false)]
    [InlineData(122, false)]
    // The file system knows no flush.
    [InlineData(22, true)]
    [InlineData(95, true)]
    public void A_save_that_the_disk_refuses_at_the_end_replaces_neither_the_good_one_nor_its_backup(int error, bool isTaken)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Elsewhere .NET tells of it.");
        using var app = new App(new Platform { Files = new DiskFiles(folder) }, seed: 1);
        var save = folder + "/save";
        Files.Replace(save, "first"u8);
        Files.Replace(save, "second"u8);

        var failure = WithoutFlush(error, () => Files.Replace(save, "third"u8));

        // .NET puts the system's error number into HResult here, so the test can tell the planned
        // failure from another one.
        Assert.Equal(isTaken ? 0 : error, failure?.HResult ?? 0);
        Assert.Equal(isTaken ? ["third", "second"] : ["second", "first"], [File.ReadAllText(save), File.ReadAllText(save + Files.Backup)]);
    }

    /// <summary>The system answers every flush of a thread of its own with that error.</summary>
    static IOException? WithoutFlush(int error, Action work)
    {
        // A filter can't be taken off a thread again, so it goes on one that ends with the work.
        // The skip waits until after Join, because an exception thrown inside that thread wouldn't
        // reach the test.
        IOException? failure = null;
        var isRefused = false;
        var thread = new Thread(() =>
        {
            isRefused = !RefuseFlush(error);
            try
            {
                if (!isRefused) work();
            }
            catch (IOException e)
            {
                failure = e;
            }
        });
        thread.Start();
        thread.Join();
        Assert.SkipWhen(isRefused, "This system lets nobody filter calls.");
        return failure;
    }

    static bool RefuseFlush(int error)
    {
        // The flush has a different call number on each processor family. In the second step
        // below, a match goes on to the error, and otherwise = 1 jumps over it to the step that
        // lets the call pass.
        var flush = RuntimeInformation.ProcessArchitecture == Architecture.Arm64 ? 82u : 74u;
        // Load the call's number; if it is the flush, answer with the error; else let it pass.
        var steps = stackalloc FilterStep[] { new(0x20, 0), new(0x15, flush) { otherwise = 1 }, new(0x06, 0x50000u | (uint)error), new(0x06, 0x7fff0000) };
        var filter = new FilterProgram { length = 4, steps = steps };
        // The order matters: without extra rights, a thread may install a filter only after it has
        // given up gaining new ones. The kernel copies the steps during the call, so they may lie
        // on the stack.
        return prctl(NoNewRights, 1, null, 0, 0) == 0 && prctl(Filter, FilterMode, &filter, 0, 0) == 0;
    }

    [LibraryImport("libc")]
    private static partial int prctl(int option, nint value, void* data, nint unused, nint unusedToo);

    /// <summary>
    /// The kernel reads this memory directly, so the order and sizes of the fields must stay: 2 + 1
    /// + 1 + 4 = 8 bytes.
    /// </summary>
    struct FilterStep(ushort code, uint value)
    {
        public ushort code = code;
        public byte then, otherwise;
        public uint value = value;
    }

    struct FilterProgram
    {
        public ushort length;
        public FilterStep* steps;
    }
}
