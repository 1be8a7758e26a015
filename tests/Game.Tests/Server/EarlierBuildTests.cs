using System.IO;
using System.IO.Compression;
using System.Text;
using System.Text.Json.Nodes;
using Brisvale.LocalServer.Tests;
using Microsoft.Data.Sqlite;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

/// <summary>
/// The folder and the server of a player whose saves are from a build that knew no history of a town. Ann was at level 30 with 500 coins,
/// and has spent 400 of them offline.
/// </summary>
public sealed class EarlierBuildTests : IDisposable
{
    static readonly string Sample = Path.Combine(AppContext.BaseDirectory, "Server", "Samples", "earlier-build.zip");

    readonly TestServer server = new();
    readonly TestDevice desk;
    readonly JsonObject record;

    public EarlierBuildTests()
    {
        var folder = Directory.CreateTempSubdirectory("brisvale-earlier-").FullName;
        ZipFile.ExtractToDirectory(Sample, folder);
        using (var players = new SqliteConnection($"Data Source={folder}/players.db;Pooling=False"))
        {
            players.Open();
            server.PutBack(players);
        }

        // A new server may have to bring the file up to date.
        server.Restart();
        desk = new TestDevice(server, server.NewClient().SignIn("Ann"));
        foreach (var file in Directory.GetFiles(folder + "/player")) desk.Game.Disk.Write("/player/" + Path.GetFileName(file), File.ReadAllBytes(file));
        Directory.Delete(folder, recursive: true);

        var start = desk.Game.OnStart!;
        desk.Game.OnStart = () =>
        {
            // It had another port then.
            Vault.Set("server", server.Address);
            Prefs.Set("lastServer", server.Address);
            start();
            desk.Game.OnStart = start;
        };
        desk.Start();
        record = JsonNode.Parse(StringCipher.Decrypt(Encoding.UTF8.GetString(desk.Game.Disk.Read("/player/data.json")!), Constants.PP))!.AsObject();
    }

    public void Dispose()
    {
        desk.Dispose();
        server.Dispose();
    }

    /// <param name="savedBy">What has uploaded a save since: this device, whose reply was lost or whose folder is an older copy, or another one.</param>
    /// <param name="level">Of that save.</param>
    /// <param name="coins">Of that save, too.</param>
    /// <param name="staysHere">None when the player is asked.</param>
    [Theory]
    [InlineData("nothing", 30, 500, true)]
    [InlineData("desk", 30, 400, true)]
    [InlineData("desk", 80, 500, false)]
    [InlineData("laptop", 31, 500, false)]
    [InlineData("laptop", 29, 50, true)]
    [InlineData("laptop", 31, 50, null)]
    public void Saves_without_a_history_are_compared_by_what_they_know(string savedBy, int level, int coins, bool? staysHere)
    {
        if (savedBy != "nothing") Save(savedBy, level, coins);
        desk.LogIn();
        Assert.Equal(staysHere is null, !desk.Game.IsClosed(UIConstants.POPUP_SAVES_RESOLVER));
        Assert.Equal(staysHere == false ? (level, coins) : (30, 100), Figures);
        Assert.Equal(staysHere == true ? (30, 100) : (level, coins), FiguresOnServer(server.NewClient().SignIn("Ann")));
        Assert.Empty(desk.Game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_right_after_the_update_takes_nothing_from_the_host(bool wasPlayedElsewhere)
    {
        if (wasPlayedElsewhere) Save("laptop", 31, 500);
        var bo = server.NewClient().SignIn("Bo");
        SaveElsewhere(bo, 60, 500);
        var ann = server.NewClient().SignIn("Ann").LogIn();
        var account = (string)ann.Ask("link.login", new { facebook = ann.SocialToken, token = ann.Token, device = ann.Device })["id"]!;
        (desk.Person, Client.SocialLogin) = (bo, TestDevice.LoginOf(bo));
        desk.LogIn();
        Assert.Equal((60, 500), Figures);
        desk.Person = null;
        FacebookActions.FacebookLogout();
        desk.Settle();
        Assert.Equal((wasPlayedElsewhere ? (31, 500) : (30, 100), account), (Figures, Client.GetActualId));
    }

    void Save(string device, int level, int coins)
    {
        var progress = record["progressData"]!;
        (progress["Match3Level"], progress["MaxMatch3Level"], progress["Currencys"]![1]!["value"]) = (level, level, coins);
        if (device != "desk") (progress["did"], progress["syncValue"]) = (device, "1");
        server.NewClient().SignIn("Ann").LogIn().Save(record);
    }
}
