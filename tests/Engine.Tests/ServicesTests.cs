/*
 * Checks file storage and what rests on it, Prefs, Vault and Device, against a FragileFiles store
 * that the tests make fail through StepsLeft, Closed and Held. Start puts a new App on the same
 * store, which plays a restart: what was stored is still there, what was only in memory is not.
 * Some writes finish later, so tests call Files.FinishWriting or Files.Has before they look at the
 * store or break it. The Json tests need no store and use the nested classes Root and Leaf.
 */
using System.IO;
using System.Text;
using System.Threading;
using Xunit;

namespace Brisvale.Engine.Tests;

/// <summary>Files that survive a crash, preferences, secrets, JSON.</summary>
public sealed class ServicesTests : IDisposable
{
    /// <summary>
    /// Shared by every App that a test starts. It is set before the constructor body runs, which
    /// Start relies on.
    /// </summary>
    readonly FragileFiles store = new();
    App app;

    public ServicesTests() => app = Start();

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData(0, "first")]
    [InlineData(1, "first")]
    [InlineData(2, "first")]
    [InlineData(3, "second")]
    public void A_replacement_cut_off_after_any_step_leaves_a_whole_file(int steps, string kept)
    {
        Files.Replace("/save", "first"u8);
        // Cut off within the first two steps, the old text is still read; after three steps the
        // new one is.
        ReplaceAndBreak("second", steps);
        Assert.Equal(kept, Text("/save"));
        // A second accident hits what the first one left behind: "third" gets no step, then one,
        // and may not change what is read.
        for (var again = 0; again < 2; again++)
        {
            ReplaceAndBreak("third", again);
            Assert.Equal(kept, Text("/save"));
        }
    }

    [Fact]
    public void A_file_that_makes_no_sense_is_put_aside_and_the_backup_read()
    {
        Files.Replace("/save", "good"u8);
        // The second replacement turns "good" into the backup.
        Files.Replace("/save", "broken"u8);
        // Six bytes of "broken" make the reader throw, so the file is moved to the .bad name and
        // the reader is tried on the four bytes of the backup.
        var read = Files.ReadGood("/save", data => data.Length == 4 ? "it" : throw new FormatException());
        Assert.Equal("it", read);
        Assert.Equal("broken", Text("/save.bad"));
        Assert.False(store.Has("/save"));
    }

    /// <summary>After a start that reads the backup, and is killed while it writes the file anew.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("", true)]
    [InlineData("broken", true)]
    public void No_bad_file_takes_the_place_of_its_good_backup(string content, bool isHeld)
    {
        for (var steps = 0; steps < 3; steps++)
        {
            Files.Replace("/save", "good"u8);
            Files.Replace("/save", "good"u8);
            // Written straight to the store, past Files.Replace, so the backup stays good while
            // the file itself turns bad.
            store.Write("/save", Encoding.UTF8.GetBytes(content));
            if (isHeld) store.Held.Add("/save");
            Assert.Equal("good", Read());
            store.Held.Clear();
            // The read before has just fallen back to the backup. If this write made a backup of
            // the bad file first and then broke off, no good text would be left after the restart.
            ReplaceAndBreak("next", steps);
            app = Start();
            Assert.Contains(Read(), new[] { "good", "next" });
        }

        // Refuses by returning null, where another test throws. Both "good" and "next" have four
        // bytes and pass.
        static string? Read() => Files.ReadGood("/save", static data => data.Length == 4 ? Encoding.UTF8.GetString(data) : null);
    }

    [Fact]
    public void A_file_that_the_disk_does_not_give_is_put_aside_for_its_backup_and_stays_where_there_is_none()
    {
        Files.Replace("/save", "first"u8);
        store.Closed.Add("/save");
        // After a single Replace there is no backup, so the error reaches the caller and the file
        // stays in its place.
        Assert.Equal("/save", Assert.Throws<ClosedFileException>(() => Files.ReadGood("/save")).Path);
        Assert.True(store.Has("/save"));

        store.Closed.Clear();
        Files.Replace("/save", "second"u8);
        store.Closed.Add("/save");
        // Now "first" is the backup: it is read, and the closed file is put aside instead of
        // causing an error.
        Assert.Equal("first", Text("/save"));
        Assert.True(store.Has("/save.bad"));
    }

    [Fact]
    public void No_new_key_takes_the_place_of_one_that_the_disk_does_not_give()
    {
        Vault.Set("token", "hush");
        var file = Files.Persistent + "/vault.key";
        // The result is dropped; the call waits until the key is written, so that it is a finished
        // file that gets closed.
        Files.Has(file);
        store.Closed.Add(file);
        app = Start();
        // The new app can't read the key. Making another would leave the stored secret unreadable
        // for good, so Set has to fail; once the file opens again, the old secret is there.
        Assert.Throws<ClosedFileException>(() => Vault.Set("token", "new"));
        store.Closed.Clear();
        app = Start();
        Assert.Equal("hush", Vault.Get("token"));
    }

    [Fact]
    public void A_new_secret_holds_up_no_frame_while_other_files_are_written()
    {
        // Stored beforehand, so the Set below is that of a later secret.
        Vault.Set("token", "hush");
        using var stored = new ManualResetEventSlim();
        var isHeldUp = false;
        Files.ReplaceLater("/save", () =>
        {
            // Blocks until stored is set, which happens only after Vault.Set has returned. If Set
            // waited for this write, the ten seconds would run out and isHeldUp would become true.
            isHeldUp = !stored.Wait(TimeSpan.FromSeconds(10));
            return [1];
        }, static _ => { });
        Vault.Set("token", "new");
        stored.Set();
        // Waits for the writer, so isHeldUp has its final value and the event isn't disposed while
        // in use.
        Files.FinishWriting();
        Assert.False(isHeldUp);
    }

    /// <summary>While the game runs, somebody may also put another folder in place of this one.</summary>
    [Theory]
    [InlineData("the disk is full")]
    [InlineData("its file is deleted")]
    [InlineData("its file is damaged")]
    [InlineData("it is another one")]
    public void Once_another_secret_is_stored_all_can_be_read_whatever_has_befallen_the_key(string accident)
    {
        const string key = "/player/vault.key";
        if (accident == "the disk is full") store.StepsLeft = 0;
        Vault.Set("token", "hush");
        // Finished before the accident, which then hits a settled key file, or none where the disk
        // was full.
        Files.FinishWriting();
        store.StepsLeft = int.MaxValue;
        if (accident == "its file is deleted") store.Delete(key);
        if (accident == "its file is damaged") store.Write(key, "garbage"u8);
        if (accident == "it is another one") store.Write(key, new byte[32]);

        // The running app still knows the first secret. Storing another must leave a key and
        // secrets that fit together, so that a fresh start can read both.
        Vault.Set("other", "still");
        Files.FinishWriting();
        app = Start();
        Assert.Equal(("hush", "still"), (Vault.Get("token"), Vault.Get("other")));
    }

    [Fact]
    public void A_folder_that_takes_nothing_forgets_nothing_before_the_end_of_the_run()
    {
        store.StepsLeft = 0;
        Vault.Set("token", "hush");
        // Reads the id twice: with nowhere to store it, it must still be made once per run and not
        // at each call.
        Assert.Equal(Device.Id, Device.Id);
        Assert.Equal("hush", Vault.Get("token"));
    }

    [Fact]
    public void Who_reads_waits_for_the_write_under_way_and_a_failure_is_told_once()
    {
        var heard = new List<Exception?>();
        Files.ReplaceLater("/save", () => "later"u8.ToArray(), heard.Add);
        // The read waits for the write begun just before and sees its text.
        Assert.Equal("later", Text("/save"));
        store.StepsLeft = 0;
        Files.ReplaceLater("/save", () => "lost"u8.ToArray(), heard.Add);
        Files.Has("/save");
        // The second step shows that the failure isn't told again: one null for the success, then
        // one exception.
        app.Step(0.1f);
        app.Step(0.1f);
        Assert.Equal([true, false], heard.ConvertAll(x => x is null));
    }

    [Fact]
    public void Preferences_and_secrets_are_there_after_a_restart()
    {
        Prefs.Set("count", 7);
        Prefs.Set("name", "Ann");
        Vault.Set("token", "hush");
        Vault.Set("other", "still");
        var id = Device.Id;
        app = Start();
        Assert.Equal(7, Prefs.Int("count"));
        Assert.Equal("Ann", Prefs.Text("name"));
        Assert.Equal("hush", Vault.Get("token"));
        Assert.Equal(id, Device.Id);
        Vault.Delete("token");
        Assert.Null(Vault.Get("token"));
        Assert.Equal("still", Vault.Get("other"));
        Files.Has(Files.Persistent);
        // Latin1 turns each byte into one character, so the plain text would be found anywhere in
        // any stored file, binary or not.
        foreach (var data in store.All) Assert.DoesNotContain("still", Encoding.Latin1.GetString(data));
    }

    [Fact]
    public void Json_has_the_fields_in_order_under_their_exact_names()
    {
        var text = Json.Write(new Leaf { number = 3, place = new Vector3(1, 2.5f, 0), kind = Kind.Second, names = ["a\"", "ж"] });
        // Fields of the base class come first. The private field is written because it is marked,
        // while the static one, the property and the unstored counter are left out.
        Assert.Equal("""{"number":3,"hidden":1,"сharacters":[],"kind":2,"place":{"x":1,"y":2.5,"z":0},"names":["a\"","ж"],"marks":[0,0]}""", text);
    }

    [Fact]
    public void Json_keeps_what_the_constructor_set_and_skips_what_makes_no_sense()
    {
        // The text "12" becomes a number and 1.0 an enum value. The unknown name, the text for an
        // array and the null for a list are skipped, so the constructor's values stay. A place
        // with only y leaves x and z at 0.
        var leaf = Json.Read<Leaf>("""{"number":"12","unknown":{"x":[1]},"marks":"no","kind":1.0,"place":{"y":4},"names":null,"сharacters":[{"number":5}]}""");
        Assert.Equal(12, leaf.number);
        Assert.Equal(2, leaf.marks.Length);
        Assert.Equal(Kind.First, leaf.kind);
        Assert.Equal(new Vector3(0, 4, 0), leaf.place);
        Assert.Empty(leaf.names);
        Assert.Equal(5, leaf.сharacters[0].number);
        // The hook ran once, for the leaf; the nested element is a Root, which has none.
        Assert.Equal(1, leaf.reads);
    }

    [Fact]
    public void Bad_text_changes_nothing()
    {
        var leaf = new Leaf { number = 3 };
        // The text breaks off after a valid number 4, so it must be checked to its end before any
        // field is set.
        Assert.ThrowsAny<Exception>(() => Json.ReadInto("""{"number":4,"kind":""", leaf));
        Assert.Equal(3, leaf.number);
    }

    [Fact]
    public void Only_a_class_marked_as_stored_is_found_by_name()
    {
        Assert.Equal(typeof(Leaf), Json.Class(typeof(Leaf).FullName!));
        // Root has the mark on a field only, which doesn't count for the class.
        Assert.Null(Json.Class(typeof(Root).FullName!));
        Assert.Null(Json.Class(typeof(FileInfo).FullName!));
    }

    static string Text(string path) => Encoding.UTF8.GetString(Files.ReadGood(path)!);

    /// <summary>
    /// Replaces the file on a store that breaks after the given number of steps. Only an
    /// IOException is swallowed; any other fails the test. Afterwards the store works without limit
    /// again.
    /// </summary>
    void ReplaceAndBreak(string text, int steps)
    {
        store.StepsLeft = steps;
        try
        {
            Files.Replace("/save", Encoding.UTF8.GetBytes(text));
        }
        catch (IOException)
        {
            // Broken on purpose.
        }

        store.StepsLeft = int.MaxValue;
    }

    App Start() => new(new Platform { Files = store });

    public class Root
    {
        public int number;
        [NotStored] public int reads;
        [Stored] int hidden = 1;

        public int Twice => hidden * 2;
    }

    public enum Kind
    {
        First = 1,
        Second = 2,
    }

    [Stored]
    public sealed class Leaf : Root, IStoredHooks
    {
        public static int shared = 4;
        /// <summary>
        /// The first letter of the name is a Cyrillic one, here and in the expected text; typed
        /// with a Latin c, the two would no longer match.
        /// </summary>
        public List<Root> сharacters = [];
        public Kind kind;
        public Vector3 place;
        public List<string> names = [];
        public int[] marks = new int[2];
        /// <summary>
        /// Neither this nor the delegate below appears in the written text.
        /// </summary>
        public Dictionary<string, int> table = [];
        public Action? later;

        public void BeforeWrite() { }

        public void AfterRead() => reads++;
    }
}
