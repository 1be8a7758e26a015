/*
 * Checks the two things the server reads from its files, packs and offers: which pack is listed,
 * that a path can't climb to other files, and that a changed offers file counts at once.
 */
using System.IO;
using Xunit;

namespace Brisvale.LocalServer.Tests;

public sealed class CatalogTests
{
    [Fact]
    public void The_list_names_the_newest_of_each_pack_and_no_name_leads_out_of_the_folder()
    {
        using var server = new TestServer();
        var client = server.NewClient();
        Assert.Equal(404, client.Get("v2/bundles/android/14").Status);
        // Versions 2 and 10 tell numbers from text: sorted as text, 2 would come last.
        server.AddPack(14, 2, "settings", "old"u8.ToArray());
        server.AddPack(14, 10, "settings", "newest"u8.ToArray());
        server.AddPack(24, 11, "settings", "of another build"u8.ToArray());
        File.WriteAllText(Path.Combine(server.Settings.Data, "secret.bundle"), "secret");

        // The size 6 is the length of "newest" in bytes.
        Assert.Equal("""{"status":"ok","data":{"settings":{"v":10,"fs":6}}}""", client.Get("v2/bundles/android/14").Text);
        Assert.Equal((200, "newest"), client.Get("v2-bundles/android/gv14/v10/settings.bundle"));
        // Encoded slashes and dots, which climb three folders to the secret file if they are
        // decoded too late.
        string[] wrong = ["v3/settings.bundle", "v10/..%2F..%2F..%2Fsecret.bundle", "v10/%2e%2e/%2e%2e/%2e%2e/secret.bundle", "v10/*.bundle"];
        Assert.All(wrong, path => Assert.Equal(404, client.Get("v2-bundles/android/gv14/" + path).Status));
    }

    [Fact]
    public void Offers_follow_their_file_without_a_restart()
    {
        var file = Path.GetTempFileName();
        using var server = new TestServer("--offers", file);
        File.WriteAllText(file, """{"status":"ok","data":{"list":[7]}}""");
        Assert.Single(server.NewClient().Ask("offers.list")["list"]!.AsArray());
        // Without its file the list is empty, not an error.
        File.Delete(file);
        Assert.Empty(server.NewClient().Ask("offers.list")["list"]!.AsArray());
    }
}
