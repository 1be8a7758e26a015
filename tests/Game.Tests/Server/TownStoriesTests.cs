using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Brisvale.Engine.Tests;
using Brisvale.LocalServer.Tests;
using Match3Engine;
using Microsoft.Data.Sqlite;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

/// <summary>People who share computers and servers: each finds their own town again, and nobody is asked without need.</summary>
public sealed class TownStoriesTests : IDisposable
{
    const string Window = UIConstants.POPUP_SAVES_RESOLVER;

    /// <summary>The buttons of that window: the town on this device, or the other one.</summary>
    const string Here = "keep", Other = "take";

    /// <summary>Everybody's, unless the story has another one.</summary>
    const string Password = "open sesame";

    /// <summary>
    /// The desk is the host's, or Ann's, and the laptop is where the guest or Bo is at home. What comes out is the level on a device, after one
    /// more start, or on the server for a person; with the coins where they aren't 500. Nobody is asked but where the story has an answer.
    /// </summary>
    static readonly Dictionary<string, (Action<TownStoriesTests> Story, string Outcome)> Stories = new()
    {
        // A host who has never signed in has a guest.
        ["a guest who is further signs in and out"] = (x => x.Visit(60).SignOut(), "desk 50, Gus 60"),
        ["the same at a host who was never online"] = (x => x.Gus(60).Offline().Host(50).Online().SignIn("Gus").SignOut(), "desk 50, Gus 60"),
        ["a guest who is behind says which town is theirs"] = (x => x.Visit(20).Choose(Other).SignOut(), "desk 50, Gus 20"),
        ["a guest who is behind gives the wrong answer"] = (x => x.Visit(20).Choose(Here).SignOut().Choose(Here).At("laptop").SignOut(), "desk 50, laptop 20"),
        ["a guest takes the host's town for theirs, and the server doesn't hear of it at once"] =
            (x => x.Gus(20).Host(50).Cut("link.service").SignIn("Gus").Choose(Here).Mend().Restart(), "desk 50, Gus 50"),
        ["a guest signs in for the first time, and then at home"] =
            (x => x.At("laptop").Play(20).Host(50).SignIn("Gus").SignOut().Choose(Here).At("laptop").SignIn("Gus").SignOut(), "desk 50, laptop 20"),
        ["the server goes away during a visit"] = (x => x.Visit(60).Offline().SignOut().Play(51).Online(), "desk 51, Gus 60"),
        ["the same, and the game is started again before"] =
            (x => x.Visit(60).Offline().Restart().SignOut().Restart().Play(51).Online(), "desk 51, Gus 60"),
        ["the guest's login is lost during a visit"] = (x => x.Visit(60).LoseLogin().Play(61).SignOut(), "desk 50, Gus 61"),
        ["the server is emptied during a visit"] = (x => x.Visit(60).EmptyServer().SignOut(), "desk 50, laptop 60"),
        ["a guest removes their data, and the game closes"] = (x => x.Visit(60).RemoveData(isKilled: false), "desk 50"),
        ["a guest removes their data, and the game is killed"] = (x => x.Visit(60).RemoveData(isKilled: true), "desk 50"),
        ["a guest removes their data while another program reads the host's town"] =
            (x => x.Visit(60).HoldTowns().RemoveData(isKilled: false), "desk 50"),
        ["a guest signs out while their login is under way, and the game is killed"] =
            (x => x.Visit(60).Hold("link.login").Restart().SignOut().Kill(), "desk 50, Gus 60"),
        ["a guest signs out while the saves are compared"] =
            (x => x.Gus(60).Host(50).Hold("state.load").SignIn("Gus").SignOut().Release(), "desk 50, Gus 60"),
        ["host and guest take turns in one run of the game"] =
            (x => x.Gus(60).Host(50).Idle().SignIn("Gus").Play(61).SignOut().Play(51).SignIn("Gus").SignOut(), "desk 51, Gus 61"),
        ["an older copy of the folder is put back, and a guest is the first to play there"] =
            (x => x.Gus(20).Host(50).CopyFolder().Play(55).PutFolderBack().SignIn("Gus").Choose(Other).SignOut(), "desk 55, Gus 20"),
        ["a guest plays and signs out while the server is away, and the host plays on"] =
            (x => x.Visit(60).Offline().Play(61).SignOut().Play(51).Restart().Online().Restart(), "desk 51, Gus 61, laptop 61"),
        ["the same, and the guest has played at home before that arrives"] =
            (x => x.Visit(60).Offline().Play(61).SignOut().Close().Online().At("laptop").Play(62).At("desk").Open(), "desk 50, Gus 62, laptop 62"),
        ["the same, and they have played there for 150 runs"] =
            (x => x.Visit(60).Offline().Play(60, 900).SignOut().Close().Online().At("laptop").PlayOften(150).Play(61, 400).At("desk").Open().SignIn("Gus").Choose(Here).SignOut(),
            "desk 50, Gus 60/900, laptop 60/900"),
        ["Bo has left something on Ann's desk, she shares his town with a friend's server, and there she closes the game when she is asked about the two"] =
            (x => x.Bo(16).Ann(4).SignIn("Bo").Offline().Play(21, 300).SignOut().Close().Online().At("laptop").Play(17, 900).AtFriendsServer().SignIn("Ann").Choose(Here).SignOut().IfAsked(Here)
                .At("desk").AtFriendsServer().SignInAtTitle("Ann").Leave().Open().ExpectOther(21).Choose(Other), "desk 21/300"),
        ["the same, and the desk is another host's"] =
            (x => x.Bo(16).Host(4).SignIn("Bo").Offline().Play(21, 300).SignOut().Close().Online().At("laptop").Play(17, 900).AtFriendsServer().SignIn("Ann").Choose(Here).SignOut().IfAsked(Here)
                .At("desk").AtFriendsServer().SignInAtTitle("Ann").Leave().Open().SignIn("Ann").ExpectOther(17).Choose(Here).SignOut(), "desk 4"),
        ["a guest without a town shares the host's, and then plays their own at home"] =
            (x => x.At("laptop").SignIn("Gus").Host(50).SignIn("Gus").SignOut().Choose(Here).At("laptop").Offline().Play(60).Close().Online().Open().Choose(Here),
            "desk 50, laptop 60, Gus 60"),
        ["both began with the same save of the test build"] =
            (x => x.Gus(1).UseSnapshot().Play(60).At("desk").UseSnapshot().Play(50).SignIn("Gus").SignOut(), "desk 50, Gus 60"),

        ["the preferences are lost during a visit"] = (x => x.Visit(60).LosePreferences().SignOut(), "desk 50, Gus 60"),
        ["a visitor signs in and out before anybody has played there"] =
            (x => x.At("desk").SignIn("Bo").SignOut().Play(25).SignIn("Ann").At("laptop").Play(20).SignIn("Bo"), "desk 25, Ann 25, laptop 20, Bo 20"),

        ["the same, and he begins his in another place, and comes back with it"] =
            (x => x.At("desk").SignIn("Bo").SignOut().Play(24, 900).At("laptop").SignIn("Ann").Play(50).SignOut().Choose(Here).SignIn("Bo").Play(37)
                .At("desk").SignIn("Bo").IfAsked(Other).SignOut(), "desk 24/900, Bo 37"),

        // Somebody signs out of a town that has their name, and says whether it stays.
        ["she leaves hers, and her brother removes the data there"] = (x => x.Ann(50).SignOut().Choose(Here).RemoveData(isKilled: false), "desk 1/300, Ann 50"),
        ["the same, and she has taken it along"] = (x => x.Ann(50).SignOut().Choose(Other).RemoveData(isKilled: false), "desk 1/300, Ann 50"),
        ["she leaves hers while the server is away, and as soon as that is back her brother removes the data there"] =
            (x => x.Ann(50).Offline().Play(51).SignOut().Choose(Here).Online().RemoveData(isKilled: false), "desk 1/300, Ann 51"),
        ["she takes hers along, and her brother plays there and spends"] =
            (x => x.OnBothDevices(50).SignOut().Choose(Other).Play(2, 10), "desk 2/10, laptop 50, Ann 50"),
        ["she leaves hers, plays on, and signs in again"] = (x => x.Ann(50).SignOut().Choose(Here).Play(51).SignOut().SignIn("Ann"), "desk 51, Ann 51"),
        ["she takes hers along, and signs in again"] = (x => x.Ann(50).SignOut().Choose(Other).SignIn("Ann").SignOut().Choose(Other), "desk 1/300, Ann 50"),
        ["the same, and somebody has played there meanwhile"] =
            (x => x.Ann(50).SignOut().Choose(Other).Play(20).SignIn("Ann").SignOut(), "desk 20, Ann 50"),
        ["others have signed in there, too"] = (x => x.Ann(50).SignIn("Bo").Choose(Here).SignOut(), "desk 50, Ann 50, Bo 50"),

        ["Cy takes along what was a host's, the server is emptied, and Cy comes back with a town that is further"] =
            (x => x.Host(20).SignIn("Cy").SignOut().Choose(Other).EmptyServer().At("laptop").SignIn("Cy").Play(60)
                .At("desk").SignIn("Cy").ExpectOther(20).Choose(Here).SignOut().SignOut(), "desk 20, Cy 60"),
        ["the same, and somebody has begun anew there"] =
            (x => x.Host(20).SignIn("Cy").SignOut().Choose(Other).Play(30).EmptyServer().At("laptop").SignIn("Cy").Play(60)
                .At("desk").SignIn("Cy").ExpectOther(20).Choose(Here).SignOut(), "desk 30, Cy 60"),
        ["Cy comes back so, and closes the game at that question"] =
            (x => x.Host(20).SignIn("Cy").SignOut().Choose(Other).EmptyServer().At("laptop").SignIn("Cy").Play(60)
                .At("desk").SignInAtTitle("Cy").Leave().Open().ExpectSignedIn(false).Choose(Other), "desk 1/300, Cy 60"),
        ["the same, and somebody's new town waits there"] =
            (x => x.Host(20).SignIn("Cy").SignOut().Choose(Other).Play(30).EmptyServer().At("laptop").SignIn("Cy").Play(60)
                .At("desk").SignInAtTitle("Cy").Leave().Open().ExpectSignedIn(false), "desk 30, Cy 60"),

        ["Bo has left a town on his laptop, the server is emptied, he shares Ann's, and then goes on with his own"] =
            (x => x.Bo(30).SignOut().Choose(Other).EmptyServer().Ann(50).SignIn("Bo").IfAsked(Here).At("laptop").SignIn("Bo").ExpectOther(30).Choose(Other),
            "laptop 30, desk 30, Ann 50, Bo 30"),

        // Nobody has played on the desk yet.
        ["a guest comes with a town to a new computer, and leaves a new one there"] =
            (x => x.Gus(60).At("desk").SignIn("Gus").SignOut().Choose(Other).Play(30).SignIn("Gus").SignOut(), "desk 30, Gus 60"),
        ["the same, and then the data there is removed"] =
            (x => x.Gus(60).At("desk").SignIn("Gus").SignOut().Choose(Other).Play(30).RemoveData(isKilled: false), "desk 1/300, Gus 60"),
        ["the same in the town"] = (x => x.Gus(60).At("desk").SignIn("Gus").Idle().SignOut().Choose(Other).Settle(), "desk 1/300, Gus 60"),
        ["somebody signs in on their own new computer, and out again"] =
            (x => x.Gus(60).At("desk").SignIn("Gus").SignOut().Choose(Here), "desk 60, Gus 60"),
        ["only the record is brought to a computer that was online"] =
            (x => x.At("laptop").Idle().Host(40).BringRecord("laptop"), "laptop 40, desk 40"),
        ["the same, and somebody has played there"] =
            (x => x.At("laptop").Play(20).Host(40).BringRecord("laptop").ExpectOther(20).Choose(Here), "laptop 40, desk 40"),
        ["the same, and that was a guest, who has signed in"] =
            (x => x.At("laptop").SignIn("Gus").Play(20).SignOut().Choose(Here).Host(40).BringRecord("laptop").ExpectOther(20).Choose(Here), "laptop 40, desk 40, Gus 20"),
        ["the same, and the town there is further"] =
            (x => x.At("laptop").Play(60).Host(40).BringRecord("laptop").ExpectOther(60).Choose(Other), "laptop 60, desk 40"),
        ["the same, and the record is on a friend's server first"] =
            (x => x.At("laptop").Play(60).Host(40).BringRecord("laptop", isOpened: false).AtFriendsServer().AtHomeServer().ExpectOther(60).Choose(Here), "laptop 40, desk 40"),
        ["it is a guest's, and somebody has played there on a friend's server"] =
            (x => x.At("laptop").Open().AtFriendsServer().Play(36).Ann(50).SignOut().Choose(Here).SignIn("Gus").Choose(Other).Play(60).BringRecord("laptop", isOpened: false)
                .AtHomeServer().AtFriendsServer().ExpectOther(36).Choose(Other), "laptop 36, Gus 60"),
        ["the same, and she signs in there before the two towns have met"] =
            (x => x.At("laptop").Play(60).Ann(40).BringRecord("laptop", by: "Ann").ExpectOther(60).Choose(Other), "laptop 60, Ann 60"),
        ["the same, and the record is on a friend's server before"] =
            (x => x.At("laptop").Play(60).Ann(40).BringRecord("laptop", isOpened: false).AtFriendsServer().AtHomeServer(by: "Ann").ExpectOther(60).Choose(Other), "laptop 60, Ann 60"),
        ["the same, and she stays with the one that she has brought"] =
            (x => x.At("laptop").Play(60).Ann(40).BringRecord("laptop", by: "Ann").ExpectOther(60).Choose(Here), "laptop 40, Ann 40"),
        ["she prefers the one there, and has chosen otherwise on the desk since she brought the record"] =
            (x => x.At("laptop").SignIn("Ann").Play(43).Host(56).BringRecord("laptop", isOpened: false).At("desk").SignIn("Ann").Choose(Here)
                .At("laptop").AtFriendsServer().Play(60).AtHomeServer(by: "Ann").ExpectOther(43).Choose(Other), "laptop 43, Ann 43"),
        ["Ann has left her town on the desk with a purchase, and brings an older record of it there"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).At("desk").SignIn("Ann").Offline().Play(30, 5400).SignOut().Choose(Other).At("laptop").Online().BringRecord("desk"),
            "desk 30/5400"),

        ["the same, and the record has something, too"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).At("desk").SignIn("Ann").Offline().Play(30, 5400).SignOut().Choose(Other).At("laptop").Play(31, 400).Online().BringRecord("desk")
                .ExpectOther(30).Choose(Other), "desk 30/5400"),
        ["the same, and what she left is further"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).At("desk").SignIn("Ann").Offline().Play(35, 5400).SignOut().Choose(Other).At("laptop").Play(31, 400).Online().BringRecord("desk"),
            "desk 35/5400"),
        ["the same, and she goes on with the record, and takes it along"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).At("desk").SignIn("Ann").Offline().Play(30, 5400).SignOut().Choose(Other).At("laptop").Play(31, 400).Online().BringRecord("desk", by: "Ann")
                .ExpectOther(30).Choose(Here).SignOut().Choose(Other), "desk 1/300, Ann 31/400"),
        ["the same, and she closes the game at that question"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).At("desk").SignIn("Ann").Offline().Play(30, 5400).SignOut().Choose(Other).At("laptop").Play(31, 400).Online().BringRecord("desk")
                .Leave().Open().ExpectOther(30).Choose(Other), "desk 30/5400"),
        ["the same, and plays on the laptop before she answers"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).At("desk").SignIn("Ann").Offline().Play(30, 5400).SignOut().Choose(Other).At("laptop").Play(31, 400).Online().BringRecord("desk")
                .Leave().At("laptop").Play(32, 300).At("desk").Open().ExpectOther(30).Choose(Other), "desk 30/5400"),

        ["a guest has been there with it, and later only their record is brought"] =
            (x => x.Visit(60).SignOut().At("laptop").BringRecord("desk").ExpectOther(50).Choose(Other), "desk 50, laptop 60, Gus 60"),

        // Somebody leaves a question open.
        ["a guest closes the game when they are asked for their town, and the host is next"] =
            (x => x.Gus(20).Host(50).SignInAtTitle("Gus").Leave().Open().Play(51), "desk 51, Gus 20"),
        ["the same, and the game is killed"] = (x => x.Gus(20).Host(50).SignInAtTitle("Gus").Kill().Open().Play(51), "desk 51, Gus 20"),
        ["the same, and the host plays on a friend's server first"] =
            (x => x.Gus(20).Host(50).SignInAtTitle("Gus").Leave().AtFriendsServer().AtHomeServer().Play(51), "desk 51, Gus 20"),
        ["the same, and the host plays without a server first"] =
            (x => x.Gus(20).Host(50).SignInAtTitle("Gus").Leave().WithoutServer().AtHomeServer().ExpectSignedIn(false).Play(51), "desk 51, Gus 20"),
        ["a newcomer closes the game when they are welcomed, and the host is next"] =
            (x => x.Ann(50).SignOut().Choose(Here).SignInAtTitle("Cy").Leave().Open().Play(51), "desk 51, Ann 51"),
        ["Ann closes the game when she is asked for one of her own"] =
            (x => x.SignInAtTitle("Ann").Play(30).Offline().Play(30, 900).Online().PlayElsewhere("Ann", 31, 400).Restart().Leave().Open()
                .ExpectSignedIn().Choose(Here), "desk 30/900, Ann 30/900"),
        ["the same, and the server has a new address"] =
            (x => x.OnBothDevices(30).Offline().Play(31, 400).Close().Online().At("laptop").Play(30, 900).Close().MoveServer().At("desk").SignInAtTitle("Ann").Leave().Open()
                .ExpectSignedIn().Choose(Here), "desk 31/400"),
        ["Ann signs in where a record was brought, and closes the game when the device's own two towns are asked about"] =
            (x => x.At("laptop").Play(20).Host(40).BringRecord("laptop", isOpened: false).SignInAtTitle("Ann").Leave().Open().ExpectSignedIn(false).Choose(Here), "laptop 40, desk 40"),

        // The file of the host's town isn't what it was.
        ["it is damaged, and has a backup"] =
            (x => x.Visit(60).SignOut().Play(51).SignIn("Gus").Offline().DamageTown(withBackup: false).SignOut().Online(), "desk 51, Gus 60"),
        ["it is damaged, and the server has it"] = (x => x.Visit(60).DamageTown().SignOut(), "desk 50, Gus 60"),
        ["the same, and the server is away at first"] = (x => x.Visit(60).DamageTown().Offline().SignOut().Online(), "desk 50, Gus 60"),
        ["it is gone, and the server has it"] = (x => x.Visit(60).DropTown().SignOut(), "desk 50, Gus 60"),
        ["it is gone, the guest signs out at a friend's server, and only then at home"] =
            (x => x.Visit(60).DropTown().AtFriendsServer().SignOut().Offline().AtHomeServer(by: "Gus").SignOut().Online(), "desk 50, Gus 60"),
        ["it is gone, and only a friend's server has it"] =
            (x => x.Gus(60).At("desk").Open().AtFriendsServer().Play(50).AtHomeServer(by: "Gus").DropTown().EmptyServer().SignOut().SignIn("Cy").SignOut().AtFriendsServer(), "desk 50"),
        ["it is gone, and the host begins anew before the server is back"] =
            (x => x.Visit(60).DropTown().Offline().SignOut().Play(55).Online().Restart().ExpectOther(50).Choose(Other), "desk 50, Gus 60"),

        // Two people who have both signed in.
        ["they take turns, also offline"] =
            (x => x.Bo(20).Ann(50).SignIn("Bo").Offline().Play(21).Online().SignIn("Ann").Offline().Play(51).Online().SignIn("Bo"),
            "desk 21, laptop 21, Ann 51, Bo 21"),
        ["they take turns, and Bo signs out offline"] =
            (x => x.Bo(20).Ann(50).SignIn("Bo").Offline().Play(21).SignOut().Play(51).Online().SignIn("Bo"), "desk 21, laptop 21, Ann 51, Bo 21"),
        ["Bo begins anew at Ann's, and comes back before he has played"] = (x => x.Ann(50).SignIn("Bo").Choose(Other).SignOut().SignIn("Bo").SignOut(), "desk 50"),
        ["Bo plays offline at Ann's, and the server is emptied and moves before he is back"] =
            (x => x.Ann(50).SignIn("Bo").Choose(Other).Offline().Play(20).SignOut().Online().EmptyServer().MoveServer().SignIn("Bo").SignOut(), "desk 50, Bo 20"),
        ["Bo has shared Ann's town on a friend's server, and given it up there for his own"] =
            (x => x.Ann(29).AtFriendsServer().SignIn("Bo").Choose(Here).At("laptop").Play(52).AtFriendsServer().SignIn("Bo").Choose(Here).AtHomeServer().SignIn("Ann").SignOut(),
            "laptop 52, Ann 29"),
        ["Bo has shared Ann's town and then taken his own there, the server is emptied, and he chooses between the two"] =
            (x => x.Ann(50).SignIn("Bo").Choose(Here).At("laptop").Play(52).SignIn("Bo").Choose(Here).At("desk").SignIn("Bo").SignOut().Play(60)
                .EmptyServer().SignIn("Bo").Choose(Other), "desk 52, Bo 52"),
        ["the same, and what he chooses is further on the device than on the server"] =
            (x => x.Ann(50).SignIn("Bo").Choose(Here).At("laptop").Play(52).SignIn("Bo").Choose(Here).At("desk").SignIn("Bo").Offline().Play(55).SignOut().Play(60)
                .Online().EmptyServer().At("laptop").SignIn("Bo").At("desk").SignIn("Bo").ExpectOther(55).Choose(Other), "desk 55, Bo 55"),
        ["the server has a new address, and Cy is the first to sign in there, at Ann's"] =
            (x => x.Ann(50).MoveServer().SignIn("Cy").Choose(Other).SignOut(), "desk 50"),
        ["the same, and Bo has a town"] = (x => x.Bo(20).Ann(50).MoveServer().SignIn("Bo").SignOut(), "desk 50, Bo 20"),
        ["one guest comes after another, and the server has moved since the host was there"] =
            (x => x.Visit(60).MoveServer().SignIn("Gus").SignIn("Cy").Choose(Other).SignOut(), "desk 50, Gus 60"),
        ["the server is emptied, and Bo signs in at home and then at Ann's"] =
            (x => x.Bo(20).Ann(50).EmptyServer().At("laptop").SignIn("Bo").At("desk").SignIn("Bo").SignOut(), "desk 50, laptop 20, Bo 20"),
        ["the server is emptied, Ann's game logs in without her name, and then Bo signs in there"] =
            (x => x.Bo(20).Ann(50).EmptyServer().LoseLogin().SignIn("Bo").Choose(Other).SignOut(), "desk 50, laptop 20"),
        ["the server is emptied, and Bo signs in at Ann's and then at home"] =
            (x => x.Bo(20).Ann(50).EmptyServer().SignIn("Bo").IfAsked(Other).SignOut().At("laptop").SignIn("Bo").IfAsked(Here),
            "desk 50, laptop 20, Bo 20"),
        ["the server forgets Bo, and Ann signs in at his"] =
            (x => x.Ann(50).CopyServer().Bo(20).RestoreServer().SignIn("Ann").SignOut(), "laptop 20, desk 50, Ann 50"),

        // A town is taken along to a friend's server, and home again.
        ["another town takes its place there"] =
            (x => x.At("laptop").AtFriendsServer().SignIn("Ann").Play(80).Ann(50).AtFriendsServer().SignIn("Ann").AtHomeServer(), "desk 50, Ann 50"),
        ["Bo begins his there, on Ann's desk, and signs in with it at home"] =
            (x => x.Ann(50).AtFriendsServer().SignIn("Bo").Choose(Other).Play(20).AtHomeServer(by: "Bo"), "desk 20, Bo 20, Ann 50"),
        ["Bo comes with his from there, and signs in at home, where the host has never signed in"] =
            (x => x.BringFromFriends(60).AtHomeServer(by: "Bo").SignOut(), "desk 50, Bo 60"),
        ["the same, and he has another one at home"] = (x => x.Bo(10).BringFromFriends(60).AtHomeServer(by: "Bo").SignOut(), "desk 50, Bo 60"),
        ["the same, and the server at home was emptied"] = (x => x.BringFromFriends(60).EmptyServer().AtHomeServer(by: "Bo").SignOut(), "desk 50, Bo 60"),
        ["the same, and he doesn't sign in at once"] = (x => x.BringFromFriends(60).EmptyServer().AtHomeServer().SignIn("Bo").SignOut(), "desk 50, Bo 60"),
        ["the same, and he never does"] = (x => x.BringFromFriends(60).EmptyServer().AtHomeServer().SignOut(), "desk 50"),
        ["Bo has one town at home and begins another one there, on Ann's desk, and signs in at home"] =
            (x => x.Bo(60).Ann(50).AtFriendsServer().SignIn("Bo").Choose(Other).Play(80).SignOut().AtHomeServer().SignIn("Bo")
                .ExpectOther(80).Choose(Here).SignOut(), "desk 50, Bo 60"),
        ["Bo shares Ann's there, signs out, and signs in at home with his own"] =
            (x => x.Bo(60).Ann(50).AtFriendsServer().SignIn("Bo").Choose(Here).SignOut().AtHomeServer().SignIn("Bo").SignOut(), "desk 50, Ann 50, Bo 60"),
        ["Ann has signed in on the laptop before anybody played, Bo begins his there on a friend's server, and both are at home again"] =
            (x => x.At("laptop").SignIn("Ann").AtFriendsServer().SignIn("Bo").Play(30).AtHomeServer().SignIn("Bo").IfAsked(Here).SignIn("Ann").SignOut(),
            "laptop 30, Bo 30, Ann 1/300"),
        ["it is played on there"] = (x => x.Ann(50).AtFriendsServer().Play(55).AtHomeServer(), "desk 55, Ann 55"),
        ["it is played on there, with the number that is Bo's at home"] =
            (x => x.Bo(20).Ann(50).SignIn("Bo").SignOut().SignIn("Ann").AtFriendsServer().Play(55).AtHomeServer(), "desk 55, Ann 55, Bo 20"),
        ["it is played on there, with a number that is nobody's at home"] =
            (x => x.Bo(20).Ann(50).AddStranger().AddStranger().AtFriendsServer().Play(55).AtHomeServer(), "desk 55, Ann 55"),
        ["what was spent before isn't on the server"] =
            (x => x.Ann(50).Offline().Play(50, 400).Online().AtFriendsServer().Play(50, 300).AtHomeServer(), "desk 50/300, Ann 50/300"),
        ["the reply to the last upload before was lost"] =
            (x => x.Ann(50).LoseReply().Play(50, 400).AtFriendsServer().Play(50, 300).AtHomeServer(), "desk 50/300, Ann 50/300"),
        ["the same, and there it is played for 150 runs"] =
            (x => x.Ann(50).Restart().LoseReply().Play(50, 400).Kill().AtFriendsServer().PlayOften(150).Play(50, 300).AtHomeServer(), "desk 50/300, Ann 50/300"),
        ["what was spent there isn't on the server"] =
            (x => x.Ann(50).AtFriendsServer().Play(55).Offline().Play(55, 100).Online().AtHomeServer(), "desk 55/100, Ann 55/100"),

        // The family goes on without its server, or somebody has a second one.
        ["Mum was a guest on the desk, signs out there without the server, and signs in again"] =
            (x => x.At("laptop").SignIn("Mum").Play(55).Host(12).SignIn("Mum").WithoutServer().SignOut().SignIn("Mum"), "desk 55"),
        ["the same, and then she signs out"] =
            (x => x.At("laptop").SignIn("Mum").Play(55).Host(12).SignIn("Mum").WithoutServer().SignOut().SignIn("Mum").Play(56).SignOut(), "desk 12"),
        ["the same, and the server is there again"] =
            (x => x.At("laptop").SignIn("Mum").Play(55).Host(12).SignIn("Mum").WithoutServer().SignOut().SignIn("Mum").Play(56).AtHomeServer(by: "Mum").SignOut(), "desk 12, Mum 56, laptop 56"),
        ["Ann takes her town along, and comes back without the server"] = (x => x.Ann(50).SignOut().Choose(Other).WithoutServer().SignIn("Ann"), "desk 50"),
        ["she takes it along without the server, and comes back so"] = (x => x.Ann(50).WithoutServer().SignOut().Choose(Other).SignIn("Ann"), "desk 50"),
        ["she takes it along without the server, and comes back when that is there again"] =
            (x => x.Ann(50).WithoutServer().Play(51).SignOut().Choose(Other).Play(20).AtHomeServer(by: "Ann").SignOut(), "desk 20, Ann 51"),
        ["the same, and Kim has begun one there without the server, and comes back to it"] =
            (x => x.Ann(50).WithoutServer().SignIn("Kim").Choose(Other).Play(20).SignOut().SignIn("Kim"), "desk 20, Ann 50"),
        ["Kim says without the server that Ann's is hers, too, and Ann comes back to it so"] =
            (x => x.Ann(50).WithoutServer().SignIn("Kim").Choose(Here).SignOut().SignIn("Ann").SignOut().AtHomeServer(), "desk 50, Ann 50"),
        ["an earlier build has noted no passwords, and has called Mum so in the host's town"] =
            (x => x.At("laptop").SignIn("Mum").Play(55).Host(12).SignIn("Mum").WithoutServer().SignOut().ForgetPasswords("Mum").Restart(), "desk 55"),
        ["the same, and she plays at home again before another Mum comes"] =
            (x => x.At("laptop").SignIn("Mum").Play(55).Host(12).SignIn("Mum").ForgetPasswords().SignOut().SignIn("Mum").SignOut().WithoutServer().SignIn("Mum", "another"), "desk 12"),
        ["somebody else on a friend's server is called Ann"] =
            (x => x.Ann(50).AtFriendsServer().SignIn("Ann", "another").Choose(Other).Play(20).AtHomeServer(), "desk 50, Ann 50"),
        ["Işık takes hers along, and comes back without the server by a keyboard that writes her name otherwise"] =
            (x => x.At("desk").SignIn("Işık").Play(50).SignOut().Choose(Other).WithoutServer().SignIn("IŞIK"), "desk 50"),
        ["Ann leaves hers, Gus says that it is his, too, and signs out"] = (x => x.Ann(50).SignOut().Choose(Here).SignIn("Gus").Choose(Here).SignOut(), "desk 50, Ann 50, Gus 50"),
        ["the same on a friend's server"] = (x => x.Ann(50).SignOut().Choose(Here).AtFriendsServer().SignIn("Gus").SignOut().AtHomeServer(), "desk 50, Ann 50"),

        // One person with two devices, or with copies.
        ["a level was won on the desk and something bought, and the laptop lay idle"] =
            (x => x.OnBothDevices(30).Play(31, 400), "laptop 31/400, desk 31/400, Ann 31/400"),
        ["something was only bought, and the laptop lay idle"] = (x => x.OnBothDevices(30).Play(30, 400), "laptop 30/400, desk 30/400, Ann 30/400"),
        ["the desk was played offline, and the laptop only opened"] =
            (x => x.At("laptop").SignIn("Ann").Play(30).Idle().Ann(30).Offline().Play(31, 400).Close().Online().At("laptop").Idle(), "desk 31/400, laptop 31/400"),
        ["both were played on, and Ann has chosen once"] =
            (x => x.OnBothDevices(30).Offline().Play(31, 400).Close().Online().At("laptop").Play(30, 900).At("desk").Open().Choose(Here),
            "desk 31/400, laptop 31/400, Ann 31/400"),
        ["the desk was started a hundred times since, and then something was bought"] =
            (x => x.OnBothDevices(30).StartOften(101).Play(30, 400), "laptop 30/400, desk 30/400, Ann 30/400"),
        ["both had long histories when Ann chose, and then something was bought offline"] =
            (x => x.OnBothDevices(30).PlayOften(99).Offline().Play(31, 400).StartOften(1).Close().Online().At("laptop").PlayOften(99).Play(30, 900)
                .At("desk").Open().Choose(Here).Offline().Play(31, 300).Online(), "desk 31/300, laptop 31/300, Ann 31/300"),
        ["the laptop was left alone for 150 runs on the desk"] =
            (x => x.OnBothDevices(30).PlayOften(150).Play(31, 400), "laptop 31/400, desk 31/400, Ann 31/400"),
        ["the same, and the desk took turns with others, which may all be left alone, too"] =
            (x => x.At("laptop").SignIn("Ann").PlayOften(2).Play(30).At("desk").SignIn("Ann").PlayOften(150, inTurns: true).Play(31, 400),
            "laptop 31/400, desk 31/400, Ann 31/400"),
        ["the same, and the laptop only ever had the town from there"] =
            (x => x.Ann(30).PlayOften(2).Play(30).At("laptop").SignIn("Ann").At("desk").PlayOften(150, inTurns: true).Play(31, 400),
            "laptop 31/400, desk 31/400, Ann 31/400"),
        ["the same, and the desk was offline all the time"] =
            (x => x.OnBothDevices(30).Offline().PlayOften(150).Play(31, 400).Online(), "desk 31/400, laptop 31/400, Ann 31/400"),
        ["the same, and something was bought on the laptop that the server never heard of"] =
            (x => x.OnBothDevices(30).Close().Offline().At("laptop").Play(30, 900).Close().Online().At("desk").PlayOften(150).Play(31, 400)
                .At("laptop").Open().Choose(Here), "laptop 30/900, desk 30/900, Ann 30/900"),
        ["Ann plays 150 runs on a friend's server, and has a guest there"] =
            (x => x.At("laptop").AtFriendsServer().SignIn("Gus").Play(60).Ann(30).AtFriendsServer().PlayOften(150).Play(31, 400).SignIn("Gus").SignOut().AtHomeServer(by: "Ann"),
            "desk 31/400, Ann 31/400"),
        ["Ann has come back to a town that she had left on the laptop, plays 150 runs there, and then buys something on the desk"] =
            (x => x.At("laptop").SignIn("Ann").Play(20).Restart().Offline().Play(30).SignOut().Choose(Other).Online().EmptyServer().SignIn("Ann").PlayOften(150).At("desk").SignIn("Ann").Play(30, 400),
            "laptop 30/400, desk 30/400, Ann 30/400"),
        ["the desk was left open, and the laptop played"] = (x => x.Ann(30).Idle().PlayElsewhere("Ann", 31, 400).Idle(), "desk 31/400, Ann 31/400"),
        ["the server goes back to an older backup"] =
            (x => x.Ann(30).CopyServer().Restart().Play(31, 400).RestoreServer(), "desk 31/400, Ann 31/400"),
        ["the server goes back while the game runs, to a backup of the same level"] =
            (x => x.Ann(30).CopyServer().Restart().Play(30, 400).RestoreServer().Play(30, 300), "desk 30/300, Ann 30/300"),
        ["the server goes back to an older backup, and both devices have played for 150 runs"] =
            (x => x.OnBothDevices(30).CopyServer().At("laptop").PlayOften(150).Play(30, 900).Close().RestoreServer().At("desk").PlayOften(150).Play(31, 400)
                .At("laptop").Open().Choose(Here), "laptop 30/900, desk 30/900, Ann 30/900"),
        ["the devices have taken turns, and the server goes back to a backup and meets the other one first"] =
            (x => x.At("laptop").SignIn("Ann").PlayOften(150, inTurns: true).Play(30).At("desk").SignIn("Ann").CopyServer().At("laptop").Play(30, 900).Close().RestoreServer()
                .At("desk").Play(30, 400).At("laptop").Open(), "laptop 30/900, desk 30/900, Ann 30/900"),
        ["a copy of the folder from an offline time is put back after a purchase"] =
            (x => x.Ann(30).Offline().Play(30, 400).CopyFolder().Online().Play(30, 5400).PutFolderBack(), "desk 30/5400, Ann 30/5400"),
    };

    readonly TestServer home = new();
    readonly Lazy<TestServer> friends = new(() => new());
    readonly Dictionary<string, TestDevice> devices;
    readonly SqliteConnection nothing;
    SqliteConnection? serverCopy;
    QuietFiles? folderCopy;
    TestDevice device;
    TestDevice? running;

    public TownStoriesTests()
    {
        nothing = home.Copy();
        devices = new() { ["desk"] = new(home), ["laptop"] = new(home) };
        device = devices["desk"];
    }

    bool IsAsked => !device.Game.IsClosed(Window);

    bool IsInTown => running == device && device.Game.IsInTown;

    /// <summary>The files of those that wait on the device.</summary>
    string[] Towns => Array.FindAll(device.Game.Disk.FilesIn("/player"), file => file.Contains("/town-"));

    public static TheoryData<string> Cases() => [.. Stories.Keys];

    public void Dispose()
    {
        foreach (var each in devices.Values) each.Dispose();
        home.Dispose();
        if (friends.IsValueCreated) friends.Value.Dispose();
    }

    [Theory]
    [MemberData(nameof(Cases))]
    public void Each_finds_their_own_town_after(string story)
    {
        var (tell, outcome) = Stories[story];
        tell(this);
        Close();
        Assert.Equal(outcome, string.Join(", ", outcome.Split(", ").Select(part => Look(part.Split(' ')[0]))));
        // The log names a damaged town.
        Assert.DoesNotContain(device.Game.Errors, error => !error.Contains("/town-") && !error.StartsWith("town-"));
    }

    [Fact]
    public void A_new_address_of_the_server_costs_neither_the_town_nor_its_scores_and_division()
    {
        Gus(60).Host(50).WinContest();
        Client.Scores.SetMyScore(Match3Type.Default, "", 12, 3400, needupload: true);
        Assert.Equal((3400, "B1"), Standing());

        Play(50).Close();
        home.Restart();
        Open();
        Assert.Equal((50, 3400, "B1"), (Figures.Level, Standing().Score, Standing().Division));
        SignIn("Gus").SignOut().Restart();
        Assert.Equal((50, 3400, "B1"), (Figures.Level, Standing().Score, Standing().Division));
    }

    [Fact]
    public void A_newcomer_begins_without_the_scores_and_the_division_of_the_town_that_was_here()
    {
        Ann(50);
        Client.Scores.SetMyScore(Match3Type.Default, "", 12, 3400);
        // Where earlier builds had it.
        Prefs.Set("contestDivision", "A1");
        SignIn("Cy").Choose(Other).Restart();
        Assert.Equal((1, 0, "C1"), (Figures.Level, Standing().Score, Standing().Division));
    }

    /// <summary>The next start finds nobody signed in, and what is played then goes to the account of the town that is there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whenever_the_game_is_killed_during_a_sign_in_or_a_sign_out_both_towns_are_whole(bool signsOut)
    {
        Gus(60).Host(50);
        // Signing out ends one login.
        var (gus, gusAtHome) = (home.NewClient().SignIn("Gus"), home.NewClient().SignIn("Gus"));
        if (signsOut) SignIn("Gus");
        Close().CopyServer().CopyFolder();
        for (var (steps, isThrough) = (0, false); !isThrough; steps++)
        {
            var disk = CopyOf(folderCopy!);
            (device.Game.Disk, device.Person) = (disk, gus);
            RestoreServer();
            device.Start();
            running = device;
            if (signsOut) device.LogIn();
            disk.StepsLeft = steps;
            if (signsOut) SignOut();
            else device.LogIn();
            Kill();
            isThrough = disk.StepsLeft > 0;
            (disk.StepsLeft, device.Person) = (int.MaxValue, null);

            Open();
            var isVisit = Figures.Level == 60;
            Play(Figures.Level, 400).SignOut();
            Assert.Equal((steps, (50, isVisit ? 500 : 400), (60, isVisit ? 400 : 500)), (steps, Figures, FiguresOnServer(gusAtHome)));
        }
    }

    /// <summary>Earlier builds noted so who had come with a town to a device on which nobody had played.</summary>
    [Fact]
    public void A_record_with_nobody_as_its_host_is_read_as_one_that_has_none()
    {
        Gus(60).At("desk").SignIn("Gus");
        Storage.GetLocalSaves().progressData.host = "0";
        Storage.WriteLocalSaves(Storage.GetLocalSaves());
        Restart();
        Assert.False(Storage.IsVisited);
        SignOut().Choose(Other);
        Assert.Equal("desk 1/300, Gus 60", $"{Look("desk")}, {Look("Gus")}");
    }

    [Theory]
    [InlineData(Here)]
    [InlineData(Other)]
    public void Whenever_the_game_is_killed_while_somebody_signs_out_of_their_town_it_doesnt_stay_without_a_word(string answer)
    {
        SignInAtTitle("Ann").Play(50).Close().CopyServer().CopyFolder();
        for (var (steps, isThrough) = (0, false); !isThrough; steps++)
        {
            var disk = CopyOf(folderCopy!);
            device.Game.Disk = disk;
            RestoreServer().Open();
            var login = Client.GetAccount().Token;
            disk.StepsLeft = steps;
            SignOut().Choose(answer);
            Kill();
            isThrough = disk.StepsLeft > 0;
            disk.StepsLeft = int.MaxValue;

            Open();
            // The sign-out hadn't begun, or the question is there again.
            if (FacebookActions.CanLogOut && !IsAsked) SignOut();
            IfAsked(answer);
            Assert.Equal((steps, answer == Here ? 50 : 1, false), (steps, Figures.Level, FacebookActions.CanLogOut));
            // Nor does her login for who begins anew there.
            if (answer == Other) Assert.NotEqual((steps, login), (steps, Logins.For(ProgressData.NewTown()).Token));
            Assert.Equal((steps, "Ann 50"), (steps, Look("Ann")));
            Kill();
        }
    }

    /// <summary>Declined, it is the device's again. The server hears of the answer later.</summary>
    [Theory]
    [InlineData(Here)]
    [InlineData(Other)]
    public void Whenever_the_game_is_killed_after_an_answer_about_a_town_that_was_left_here_it_isnt_lost(string answer)
    {
        Host(20).SignIn("Cy").SignOut().Choose(Other).EmptyServer().At("laptop").SignIn("Cy").Play(60).At("desk").Close().CopyServer().CopyFolder();
        for (var (steps, isThrough) = (0, false); !isThrough; steps++)
        {
            var disk = CopyOf(folderCopy!);
            device.Game.Disk = disk;
            RestoreServer().SignIn("Cy").Offline();
            disk.StepsLeft = steps;
            Choose(answer).Kill().Online();
            isThrough = disk.StepsLeft > 0;
            (disk.StepsLeft, device.Person) = (int.MaxValue, null);

            Open().IfAsked(Other).SignIn("Cy").IfAsked(answer);
            if (answer == Here) SignOut();
            Assert.Equal((steps, 20, answer == Here ? "Cy 60" : "Cy 20"), (steps, Figures.Level, Look("Cy")));
            Kill();
        }
    }

    /// <summary>Their login is there before their town is.</summary>
    [Fact]
    public void Whenever_the_game_is_killed_while_a_guest_comes_to_a_new_computer_its_owner_has_a_town_of_their_own()
    {
        Gus(60).At("desk");
        for (var (steps, isThrough) = (0, false); !isThrough; steps++)
        {
            var disk = new FragileFiles();
            (device.Game.Disk, device.Person) = (disk, home.NewClient().SignIn("Gus"));
            device.Start();
            running = device;
            disk.StepsLeft = steps;
            device.LogIn();
            Kill();
            isThrough = disk.StepsLeft > 0;
            disk.StepsLeft = int.MaxValue;
            Offline().SignOut().IfAsked(Other).Play(20).Close().Online();
            Assert.Equal((steps, "desk 20", "Gus 60"), (steps, Look("desk"), Look("Gus")));
            Kill();
        }
    }

    [Fact]
    public void A_town_that_comes_back_from_a_friends_server_doesnt_end_its_own_session()
    {
        At("laptop").AtFriendsServer().SignIn("Ann").Play(80).Ann(50).AtFriendsServer().SignIn("Ann").Close();
        device.Line.Sent.Clear();
        AtHomeServer().Play(51);
        Assert.Equal((51, 1), (Figures.Level, device.Line.BodiesOf("link.login").Count));
    }

    /// <summary>Older servers count the accounts from 1, and don't say which is new.</summary>
    [Fact]
    public void Who_gets_the_hosts_old_number_from_a_server_that_was_emptied_doesnt_get_their_town()
    {
        var accounts = new List<string>();
        foreach (var each in devices.Values)
        {
            each.Line.Change("link.login", reply =>
            {
                var id = (string)reply["id"]!;
                if (!accounts.Contains(id)) accounts.Add(id);
                reply["id"] = $"{accounts.IndexOf(id) + 1}";
                reply.Remove("isNew");
            });
        }

        Ann(50).Bo(20).EmptyServer();
        accounts.Clear();
        At("desk").SignIn("Bo").Choose(Other).SignOut().At("laptop").SignIn("Bo");
        Assert.Equal(("laptop 20", "desk 50"), (Look("laptop"), Look("desk")));
    }

    [Fact]
    public void What_is_saved_while_a_guest_is_let_in_starts_no_other_login()
    {
        Gus(60).Host(50).Close();
        var logins = 0;
        device.Line.Holds = request => TestLine.PathOf(request) == "link.login" && ++logins == 2;
        SignIn("Gus");
        device.Reach(50, 400).Upload();
        Assert.Equal((2, true), (logins, Client.IsSettlingLogin));
        Release().SignOut();
        Assert.Equal((50, 400), Figures);
    }

    [Fact]
    public void A_host_who_removes_their_data_after_guests_have_leaves_no_copy_of_their_town()
    {
        // The second visit leaves a backup of the file in which the town waits.
        Visit(60).SignOut().Play(51).SignIn("Gus").RemoveData(isKilled: false);
        Open().RemoveData(isKilled: false);
        Assert.DoesNotContain(device.Game.Disk.FilesIn("/player"), path => path.Contains("town-"));
    }

    [Fact]
    public void Who_removes_their_data_removes_the_town_that_they_have_given_up_long_ago_too()
    {
        At("laptop").Play(59).Restart().Play(60).Ann(40).BringRecord("laptop", by: "Ann").Choose(Other).PlayOften(150).RemoveData(isKilled: false);
        Assert.Empty(device.Game.Disk.FilesIn("/player"));
    }

    /// <summary>Else the player may have pressed Play before they are told whose town it is.</summary>
    [Fact]
    public void The_word_about_the_town_that_is_back_comes_before_what_a_day_brings()
    {
        Gus(60).Host(50).Idle().SignIn("Gus").SignOut();
        device.Game.Until(() => !UIMainController.Instance.IsScreenFree(), "no window opens");
        Assert.False(device.Game.IsClosed(UIConstants.POPUP_LOST_CONNECTION));
    }

    [Theory]
    [InlineData(Here, true)]
    [InlineData(Other, false)]
    public void A_question_about_the_town_that_is_back_comes_before_the_word_about_it(string answer, bool isTold)
    {
        OnBothDevices(30).PlayElsewhere("Gus", 60, 500).Offline().Play(31, 400).Close().Online().At("laptop").Play(30, 900);
        At("desk").SignIn("Gus").Idle().SignOut();
        device.Game.Play(3);
        Assert.Equal((true, true), (IsAsked, device.Game.IsClosed(UIConstants.POPUP_LOST_CONNECTION)));
        Choose(answer);
        device.Game.Play(3);
        Assert.Equal(isTold, !device.Game.IsClosed(UIConstants.POPUP_LOST_CONNECTION));
    }

    [Fact]
    public void A_save_of_the_test_build_stays_in_the_account_whose_town_it_has_replaced()
    {
        Host(50);
        var account = Client.GetAccount().Id;
        UseSnapshot().Restart();
        Assert.Equal((55, account), (Figures.Level, Client.GetAccount().Id));
    }

    /// <summary>A child has signed in with a new name, and the town was a parent's, who never has.</summary>
    [Fact]
    public void Who_starts_the_game_after_somebody_has_taken_the_town_along_is_told_with_whom_it_has_gone()
    {
        Host(50).SignIn("Kim").SignOut().Choose(Other).Close();
        device.EnterTown();
        running = device;
        var text = Hear();
        Assert.True(text.Contains("Kim") && text.Contains("50"), text);
        Close();
        device.EnterTown();
        running = device;
        device.Game.Play(3);
        Assert.True(device.Game.IsClosed(UIConstants.POPUP_LOST_CONNECTION));
        SignIn("Kim");
        Assert.Equal("desk 50", Look("desk"));
    }

    /// <summary>They may have mistyped it, or be another one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_signs_in_with_the_name_of_another_player_is_told_that_a_town_waits_for_another_password(bool hasServer)
    {
        Ann(50).SignOut().Choose(Other);
        if (hasServer) AtFriendsServer();
        else WithoutServer();
        Close();
        device.Start();
        running = device;
        device.Game.Press(UIConstants.WINDOW_START_SCREEN, "sign-in");
        var dialog = device.Game.Await<UISignInDialog>(UISignInDialog.WindowName);
        dialog.nameField.Text = "Ann";
        dialog.passwordField.Selected = true;
        Write("mistyped");
        for (var presses = 0; presses < 2; presses++) Press(Key.Enter);
        device.Game.Play(1);
        Assert.Equal((true, false), (dialog.hint.Text.Contains("waits here for another password"), FacebookActions.IsFacebookLoggedIn()));
        Write("another");
        Assert.Equal("another", dialog.passwordField.Text);

        device.Game.Press(UISignInDialog.WindowName, "panel/go");
        device.Game.Play(1);
        device.Game.Press(UISignInDialog.WindowName, "panel/go");
        device.Game.Until(() => IsInTown, "the town doesn't come");
        Assert.Equal(1, Figures.Level);
        SignOut().WithoutServer().SignIn("Ann");
        Assert.Equal(50, Figures.Level);

        void Write(string text)
        {
            App.Current.Input.Type(text);
            device.Game.Step();
        }

        void Press(Key key)
        {
            App.Current.Input.Key(key);
            device.Game.Step();
        }
    }

    [Fact]
    public void Who_comes_back_to_their_town_without_a_server_leaves_no_name_in_the_other_one()
    {
        Host(12).Idle().SignIn("Mum").SignOut().Choose(Other).Play(20).WithoutServer().SignIn("Mum").Idle();
        Assert.Equal("Mum", Storage.GetLocalSaves().userData.LastSignedIn?.FirstName);
        SignOut();
        Assert.StartsWith("This is the town from before, at level 20.", Hear());
        Assert.Null(Storage.GetLocalSaves().userData.LastSignedIn);
    }

    [Fact]
    public void Whom_an_earlier_build_has_called_by_name_in_the_hosts_town_leaves_none_there()
    {
        At("laptop").SignIn("Mum").Play(55).Host(12).Idle().SignIn("Mum").WithoutServer().SignOut();
        Storage.GetLocalSaves().userData.facebookid = Storage.GetLocalSaves().userData.facebookName = "Mum";
        Storage.WriteLocalSaves(Storage.GetLocalSaves());
        ForgetPasswords("Mum").Restart().Idle().SignOut();
        Assert.StartsWith("This is the town from before, at level 12.", Hear());
    }

    /// <summary>The settings also let them sign out, since the town still has their name.</summary>
    [Fact]
    public void Whose_login_is_lost_can_sign_in_again_in_the_town()
    {
        Ann(50).LoseLogin().Idle();
        UIMainController.Instance.GetWindow<UIBaseWindow>(UIConstants.WINDOW_SETTINGS)!.OpenWindow();
        device.Game.Press(UIConstants.WINDOW_SETTINGS, "panel/player/signInAgain");
        Assert.False(device.Game.IsClosed(UISignInDialog.WindowName));
    }

    /// <summary>Who signs in there for the first time is taken for a guest, whose other town would wait.</summary>
    [Fact]
    public void Where_the_server_has_a_new_address_too_the_player_hears_that_one_of_two_lives_of_their_town_will_be_gone()
    {
        OnBothDevices(30).Offline().Play(31, 400).Close().Online().At("laptop").Play(30, 900).Close().MoveServer().At("desk").SignInAtTitle("Ann");
        device.Game.Press(Window, "panel/" + Other);
        Assert.Equal("SavesResolver.Question", device.Game.Await<UISavesResolver>(Window).questionText.textKey);
    }

    [Fact]
    public void A_town_that_somebody_has_declined_comes_back_without_their_name()
    {
        Host(20).Idle().SignIn("Cy").Restart().Idle().SignOut().Choose(Other).EmptyServer().At("laptop").SignIn("Cy").Play(60);
        At("desk").Idle().SignIn("Cy").Choose(Here).SignOut();
        Assert.StartsWith("This is the town from before, at level 20.", Hear());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_taken_the_town_along_isnt_told_so_when_they_come_back_with_another_one(bool isServerEmptied)
    {
        Host(20).Idle().SignIn("Cy").SignOut().Choose(Other);
        if (isServerEmptied) EmptyServer();
        At("laptop").Play(60).SignIn("Cy").IfAsked(Here).At("desk").SignInAtTitle("Cy").IfAsked(Here);
        device.Game.Until(() => IsInTown, "the town doesn't come");
        device.Game.Play(3);
        Assert.Equal((60, true), (Figures.Level, device.Game.IsClosed(UIConstants.POPUP_LOST_CONNECTION)));
    }

    [Theory]
    [InlineData("full")]
    [InlineData("in use")]
    public void A_guest_whom_the_disk_doesnt_let_go_is_told_and_can_sign_out_again(string what)
    {
        Visit(60).Close();
        var disk = CopyOf(device.Game.Disk);
        device.Game.Disk = disk;
        Idle();
        if (what == "full") disk.StepsLeft = 0;
        else disk.Closed.UnionWith(Towns);
        PressSignOut();
        Assert.StartsWith("You can’t sign out yet", Hear());
        Assert.Equal(60, Figures.Level);

        disk.StepsLeft = int.MaxValue;
        disk.Closed.Clear();
        PressSignOut();
        Assert.Contains("50", Hear());
        Assert.Equal("desk 50, Gus 60", $"{Look("desk")}, {Look("Gus")}");
    }

    [Fact]
    public void A_host_whose_town_is_nowhere_any_more_is_told_and_begins_a_new_one()
    {
        Visit(60).Idle().EmptyServer().DropTown();
        PressSignOut();
        Assert.Contains("new town", Hear());
        Assert.Equal("desk 1/300, laptop 60", $"{Look("desk")}, {Look("laptop")}");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_host_whose_lost_town_comes_back_later_from_the_server_is_told(bool atStart)
    {
        Visit(60).Idle().DropTown().Offline();
        PressSignOut();
        Assert.Contains("new town", Hear());
        device.Game.SkipOpening();
        // Else the login below may join one that still fails.
        Settle();
        if (atStart) Close();
        Online().Open();
        Client.TryLogin(null);
        Settle();
        if (atStart) device.Game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        Assert.Contains("50", Hear());
        device.Game.Play(3);
        Assert.True(device.Game.IsClosed(UIConstants.POPUP_LOST_CONNECTION));
        Assert.Equal("desk 50, Gus 60", $"{Look("desk")}, {Look("Gus")}");
    }

    [Fact]
    public void Who_removes_their_data_on_their_own_new_computer_leaves_nothing()
    {
        Gus(60).At("desk").Idle();
        // The story asks for it before anybody thinks of signing in.
        device.Game.Game.SetUserInput(Constants.USER_INPUT_NAME, "Zebedee");
        Idle();
        Assert.Contains("Zebedee", home.Stored);
        SignIn("Gus").RemoveData(isKilled: false);
        Assert.Empty(device.Game.Disk.FilesIn("/player"));
        Assert.DoesNotContain("Zebedee", home.Stored);
    }

    [Fact]
    public void A_guest_who_removes_their_data_on_a_full_disk_leaves_the_hosts_town_and_nothing_of_theirs()
    {
        Visit(60).Close();
        var disk = CopyOf(device.Game.Disk);
        device.Game.Disk = disk;
        Open().Idle();
        Prefs.Set("note", "of Gus");
        Prefs.Save();
        Files.FinishWriting();
        disk.Room = disk.Used;
        RemoveData(isKilled: false);
        Assert.DoesNotContain(disk.All, data => Encoding.UTF8.GetString(data).Contains("of Gus"));
        // Else it would come from there.
        Offline();
        Assert.Equal("desk 50", Look("desk"));
    }

    /// <summary>Their last evening there hasn't reached the server yet.</summary>
    [Fact]
    public void What_a_guest_has_removed_at_home_doesnt_come_back_from_the_hosts_computer()
    {
        Visit(60).Idle();
        device.Game.Game.SetUserInput(Constants.USER_INPUT_NAME, "Zebedee");
        Idle().Restart().Offline().Play(61).SignOut().Close().Online();
        At("laptop").SignIn("Gus").RemoveData(isKilled: false);
        Assert.DoesNotContain("Zebedee", home.Stored);
        At("desk").Restart().Restart();
        Assert.DoesNotContain("Zebedee", home.Stored);
    }

    static FragileFiles CopyOf(IFileStore disk)
    {
        var copy = new FragileFiles();
        foreach (var file in disk.FilesIn(disk.Persistent)) copy.Write(file, disk.Read(file));
        return copy;
    }

    string Look(string where)
    {
        if (devices.ContainsKey(where)) At(where).Open().ExpectNoQuestion();
        var (level, coins) = devices.ContainsKey(where) ? Figures : FiguresOnServer(home.NewClient().SignIn(where));
        return coins == 500 ? $"{where} {level}" : $"{where} {level}/{coins}";
    }

    /// <summary>The best score of level 12, and the division in the contest.</summary>
    (int Score, string Division) Standing()
    {
        var division = "";
        Client.GuyFawkesNightRank(rows => division = rows.Find(row => row.IsMine)?.division ?? "none");
        device.Settle();
        return (Client.Scores.GetMyScore(Match3Type.Default, "", 12), division);
    }

    /// <summary>In the settings of the town.</summary>
    void PressSignOut()
    {
        UIMainController.Instance.GetWindow<UIBaseWindow>(UIConstants.WINDOW_SETTINGS)!.OpenWindow();
        device.Game.Press(UIConstants.WINDOW_SETTINGS, "panel/player/signIn");
        device.Person = null;
        Settle();
    }

    /// <summary>What a message says, which is closed then.</summary>
    string Hear()
    {
        var text = device.Game.Await<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION).titleTextElement.Text;
        device.Game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        device.Game.Play(0.5f);
        return text;
    }

    TownStoriesTests Host(int level) => At("desk").Play(level);

    TownStoriesTests Ann(int level) => At("desk").SignIn("Ann").Play(level);

    TownStoriesTests Bo(int level) => At("laptop").SignIn("Bo").Play(level);

    TownStoriesTests Gus(int level) => At("laptop").SignIn("Gus").Play(level);

    /// <summary>The host was online at home first, and Bo signs in to a friend's server on the desk, and has a town there.</summary>
    TownStoriesTests BringFromFriends(int level) =>
        At("laptop").AtFriendsServer().SignIn("Bo").Play(level).Host(50).AtFriendsServer().SignIn("Bo");

    /// <summary>The host is at level 50, and the guest at this one.</summary>
    TownStoriesTests Visit(int level) => Gus(level).Host(50).SignIn("Gus");

    /// <summary>Ann has the same town on both, and is at the desk.</summary>
    TownStoriesTests OnBothDevices(int level) => At("laptop").SignIn("Ann").Play(level).At("desk").SignIn("Ann");

    /// <summary>The game there starts with the next thing that is done.</summary>
    TownStoriesTests At(string name)
    {
        ExpectNoQuestion();
        device = devices[name];
        return this;
    }

    TownStoriesTests AtFriendsServer() => On(friends.Value);

    TownStoriesTests AtHomeServer(string? by = null) => On(home, by);

    /// <summary>Signed out, since a login is good for one server, or signed in before the game has been there.</summary>
    TownStoriesTests On(TestServer server, string? by = null)
    {
        Close();
        (device.Server, device.Person, device.IsAlone) = (server, by is null ? null : server.NewClient().SignIn(by), false);
        return Open();
    }

    /// <summary>The family doesn't use its server any more.</summary>
    TownStoriesTests WithoutServer()
    {
        Close();
        (device.IsAlone, device.Person) = (true, null);
        return Open();
    }

    TownStoriesTests Open()
    {
        if (running == device) return this;
        device.Start().LogIn();
        running = device;
        return this;
    }

    TownStoriesTests Close()
    {
        ExpectNoQuestion();
        running?.Game.Close();
        running = null;
        return this;
    }

    TownStoriesTests Restart() => Close().Open();

    /// <summary>From the next start on.</summary>
    TownStoriesTests HoldTowns()
    {
        Close();
        var disk = CopyOf(device.Game.Disk);
        disk.Held.UnionWith(disk.FilesIn(disk.Persistent).Where(file => file.Contains("/town-")));
        device.Game.Disk = disk;
        return Open();
    }

    /// <summary>That of the host.</summary>
    TownStoriesTests DamageTown(bool withBackup = true)
    {
        foreach (var file in Towns)
            if (withBackup || file.EndsWith(".json")) device.Game.Disk.Write(file, [1, 2, 3]);
        return this;
    }

    /// <summary>As builds left the folder that noted bare names.</summary>
    /// <param name="called">Who has signed in there without a server.</param>
    TownStoriesTests ForgetPasswords(string? called = null)
    {
        Vault.Set(Logins.Key, Regex.Replace(Vault.Get(Logins.Key)!, @"\\n[0-9a-f]{2}", ""));
        if (called is not null) Vault.Set("social", new JsonTree().Add("server", "").Add("id", "me").Add("token", "me").Add("name", called).ToString());
        return this;
    }

    TownStoriesTests DropTown()
    {
        Array.ForEach(Towns, device.Game.Disk.Delete);
        return this;
    }

    /// <summary>The record of this device, without anything else, takes the place of the one there.</summary>
    TownStoriesTests BringRecord(string to, string? by = null, bool isOpened = true)
    {
        Close();
        var record = device.Game.Disk.Read("/player/data.json");
        At(to).device.Game.Disk.Write("/player/data.json", record);
        return by is not null ? SignIn(by) : isOpened ? Open() : this;
    }

    TownStoriesTests LosePreferences()
    {
        Kill();
        foreach (var file in device.Game.Disk.FilesIn("/player"))
            if (file.StartsWith("/player/prefs")) device.Game.Disk.Delete(file);
        return this;
    }

    /// <summary>Each time the record is saved, and nothing is played.</summary>
    TownStoriesTests StartOften(int times)
    {
        Restart();
        while (times-- > 0) Storage.SaveUserProgress(Storage.GetSavedCopy());
        device.Upload();
        return Restart();
    }

    /// <summary>So many runs have earned something.</summary>
    /// <param name="times">The runs.</param>
    /// <param name="inTurns">Each on another device than the one before.</param>
    TownStoriesTests PlayOften(int times, bool inTurns = false)
    {
        Open();
        while (times-- > 0)
        {
            Files.FinishWriting();
            Storage.ClearSave();
            var record = Storage.GetLocalSaves();
            if (inTurns) record.progressData.Arrive();
            record.progressData.AddBooster(0, times % 2 * 2 - 1);
            Storage.SaveUserProgress(record);
            device.Upload();
        }

        return this;
    }

    TownStoriesTests Kill()
    {
        device.Game.Kill();
        (running, device.Line.Holds) = (null, null);
        return this;
    }

    TownStoriesTests Play(int level, int coins = 500)
    {
        Open().ExpectNoQuestion();
        device.Reach(level, coins).Upload();
        return this;
    }

    /// <summary>The player goes up by one division.</summary>
    TownStoriesTests WinContest()
    {
        foreach (var fireworks in new[] { 10, 0 })
        {
            Storage.GetLocalSaves().progressData.FireBoostersScore = fireworks;
            Play(Figures.Level);
        }

        return this;
    }

    TownStoriesTests PlayElsewhere(string person, int level, int coins)
    {
        SaveElsewhere(device.Server.NewClient().SignIn(person), level, coins);
        return this;
    }

    /// <summary>In the town, which is saved because it is open.</summary>
    TownStoriesTests Idle()
    {
        if (!IsInTown) device.EnterTown();
        running = device;
        device.Game.Utc = device.Game.Utc.AddMinutes(1);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        return Settle();
    }

    TownStoriesTests UseSnapshot()
    {
        Idle();
        SaveSnapshots.Use(SaveSnapshots.Find("mid-game")!);
        return Settle();
    }

    /// <summary>In the town if the game is there, else from the title on.</summary>
    TownStoriesTests SignIn(string name, string password = Password)
    {
        if (device.IsAlone) return SignInAtTitle(name, password);
        var person = device.Server.NewClient().SignIn(name, password);
        if (!IsInTown)
        {
            Close().device.Person = person;
            return Open();
        }

        device.Person = person;
        Client.SocialLogin = TestDevice.LoginOf(person);
        Client.UpdateAccountData(null);
        return Settle();
    }

    /// <summary>By the button there, with which the game goes on, too. The device remembers who it was.</summary>
    TownStoriesTests SignInAtTitle(string name, string password = Password)
    {
        Close().device.Person = null;
        var game = device.Start().Game;
        running = device;
        game.Press(UIConstants.WINDOW_START_SCREEN, "sign-in");
        var dialog = game.Await<UISignInDialog>(UISignInDialog.WindowName);
        (dialog.nameField.Text, dialog.passwordField.Text) = (name, password);
        // The first press only tells that a town waits for another password.
        if (GameServer.HasTownForOther(Signature.Of(name, password)))
        {
            game.Press(UISignInDialog.WindowName, "panel/go");
            game.Play(1);
        }

        game.Press(UISignInDialog.WindowName, "panel/go");
        game.Until(() => IsAsked || IsInTown, "the town doesn't come");
        return this;
    }

    /// <summary>As the settings' button does.</summary>
    TownStoriesTests SignOut()
    {
        Open().ExpectNoQuestion();
        device.Person = null;
        FacebookActions.FacebookLogout();
        return Settle();
    }

    /// <summary>Nobody has signed out.</summary>
    TownStoriesTests LoseLogin()
    {
        device.Person = null;
        return Restart();
    }

    TownStoriesTests Choose(string town)
    {
        device.Game.Press(Window, "panel/" + town);
        device.Game.Play(0.5f);
        device.Game.Press(Window, "ask/panel/select");
        device.Settle();
        return this;
    }

    /// <summary>Closes the game while the question is open.</summary>
    TownStoriesTests Leave()
    {
        device.Game.Await<UISavesResolver>(Window);
        device.Game.Close();
        running = null;
        return this;
    }

    TownStoriesTests ExpectSignedIn(bool isIn = true)
    {
        Assert.Equal(isIn, FacebookActions.IsFacebookLoggedIn());
        return this;
    }

    /// <summary>The window shows the town that would come.</summary>
    TownStoriesTests ExpectOther(int level)
    {
        Assert.Equal($"{level}", device.Game.Await<UISavesResolver>(Window).serverLevelText.Text);
        return this;
    }

    TownStoriesTests IfAsked(string town) => IsAsked ? Choose(town) : this;

    TownStoriesTests RemoveData(bool isKilled)
    {
        var window = UIMainController.Instance.GetWindow<UIDataRemovePopup>(UIDataRemovePopup.NameId)!;
        window.OpenWindow();
        window.inputField.Text = "CONFIRM";
        device.Game.Press(UIDataRemovePopup.NameId, "panel/ok");
        device.Game.Press(UIConstants.POPUP_LOST_CONNECTION, "panel/button");
        device.Person = null;
        return isKilled ? Kill() : Close();
    }

    TownStoriesTests Offline() => Connect(false);

    TownStoriesTests Online() => Connect(true);

    TownStoriesTests Connect(bool online)
    {
        foreach (var each in devices.Values) each.Line.Online = online;
        return this;
    }

    TownStoriesTests Hold(string path)
    {
        device.Line.Holds = request => TestLine.PathOf(request) == path;
        return this;
    }

    TownStoriesTests Release()
    {
        device.Line.Release();
        device.Settle();
        return this;
    }

    /// <summary>To the next upload.</summary>
    TownStoriesTests LoseReply()
    {
        device.Line.Lose("state.save");
        return this;
    }

    TownStoriesTests Cut(string path)
    {
        device.Line.Cut(path);
        return this;
    }

    TownStoriesTests Mend()
    {
        device.Line.Instead = null;
        return this;
    }

    /// <summary>The next account there gets another number.</summary>
    TownStoriesTests AddStranger()
    {
        friends.Value.NewClient().LogIn();
        return this;
    }

    TownStoriesTests CopyServer()
    {
        serverCopy = home.Copy();
        return this;
    }

    TownStoriesTests RestoreServer()
    {
        home.PutBack(serverCopy!);
        return this;
    }

    TownStoriesTests EmptyServer()
    {
        home.PutBack(nothing);
        return this;
    }

    /// <summary>It has another port from now on.</summary>
    TownStoriesTests MoveServer()
    {
        Close();
        home.Restart();
        return this;
    }

    TownStoriesTests CopyFolder()
    {
        if (running == device) device.Settle();
        folderCopy = ((QuietFiles)device.Game.Disk).Copy();
        return this;
    }

    TownStoriesTests PutFolderBack()
    {
        Kill();
        device.Game.Disk = folderCopy!;
        return this;
    }

    /// <summary>In the town, another one may be about to come.</summary>
    TownStoriesTests Settle()
    {
        device.Settle();
        if (SceneLoader.Instance is { CurrentSceneName: SceneLoader.Town }) device.Game.Until(() => IsAsked || HasArrived(), "the town doesn't come");
        return this;

        bool HasArrived() => IsInTown && !Client.IsSettlingLogin && !device.Game.Game.IsResetPending;
    }

    void ExpectNoQuestion() => Assert.False(IsAsked, "somebody is asked without need");
}
