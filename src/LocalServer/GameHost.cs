using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Brisvale.LocalServer;

/// <summary>The running server: stands in for the game server and the social network.</summary>
public sealed class GameHost : IAsyncDisposable
{
    /// <summary>Also of what an account can store and have read again and again. A save with all that there is, and a thousand purchases, has 80 KB.</summary>
    const int LargestBody = 256 << 10;

    /// <summary>In all, and not for each address: behind a proxy, everybody has the same one. Without a limit, idle ones fill the memory.</summary>
    const int MostConnections = 1000;

    readonly WebApplication web;
    readonly Database db;

    GameHost(Settings settings, TextWriter log, TimeProvider clock)
    {
        if (settings.SigningKey == "") throw new FormatException("the settings have no signing key");
        // The empty builder has no logging, which would write addresses and headers.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls(settings.Address).ConfigureKestrel(kestrel =>
        {
            kestrel.Limits.MaxRequestBodySize = LargestBody;
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
        });
        builder.Services.AddRouting();
        web = builder.Build();

        db = new Database(settings.Data, clock);
        var social = new SocialNetwork(db, clock);
        var profiles = new Profiles(db);
        var accounts = new Accounts(db, social, settings);
        var api = new Api(web, db, new Door(settings.Address), new Gate(accounts, social, settings), log);

        // A new group of requests gets a line here.
        social.Serve(api);
        profiles.Serve(api);
        accounts.Serve(api);
        new Saves(db, settings, profiles).Serve(api);
        new Scores(db).Serve(api);
        new Contest(db, settings).Serve(api);
        new Gifts(db, social, profiles).Serve(api);
        new Invites(db, accounts).Serve(api);
        new Purchases(db).Serve(api);
        new Reports(db).Serve(api);
        new Catalog(settings, clock).Serve(api);
    }

    /// <summary>For players. With the port that was chosen for it, when the settings said 0.</summary>
    public string Address
    {
        get
        {
            var url = new UriBuilder(web.Urls.First());
            // Listening everywhere is no place to call.
            if (url.Host is "0.0.0.0" or "[::]") url.Host = OwnAddress();
            return url.Uri.GetLeftPart(UriPartial.Authority);
        }
    }

    /// <param name="settings">Where and what it serves.</param>
    /// <param name="log">Gets refusals and faults; never a body or a header.</param>
    /// <param name="clock">The system's own without it.</param>
    public static async Task<GameHost> Start(Settings settings, TextWriter log, TimeProvider? clock = null)
    {
        CheckPorts(settings.Address);
        var host = new GameHost(settings, TextWriter.Synchronized(log), clock ?? TimeProvider.System);
        try
        {
            await host.web.StartAsync();
            return host;
        }
        catch (SocketException e)
        {
            await host.DisposeAsync();
            throw new IOException($"it can't listen on {settings.Address}: {e.Message}", e);
        }
    }

    public Task WaitForShutdown() => web.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        await web.DisposeAsync();
        db.Dispose();
    }

    /// <summary>What is no number counts as the end of a name, and a server with a name listens to everybody.</summary>
    static void CheckPorts(string addresses)
    {
        foreach (var address in addresses.Split(';'))
            if (BindingAddress.Parse(address) is var place && (place.Port is < 0 or > IPEndPoint.MaxPort || place.Host.LastIndexOf(':') > place.Host.LastIndexOf(']')))
                throw new FormatException($"it can't listen on {address}: a port is a number up to {IPEndPoint.MaxPort}");
    }

    /// <summary>In the local network, where other machines find it, too; else that of this machine alone.</summary>
    static string OwnAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(network => network.OperationalStatus == OperationalStatus.Up)
        .Select(network => network.GetIPProperties())
        .Where(network => network.GatewayAddresses.Count > 0)
        .SelectMany(network => network.UnicastAddresses)
        .FirstOrDefault(own => own.Address.GetAddressBytes() is [10, _, _, _] or [172, >= 16 and <= 31, _, _] or [192, 168, _, _])
        ?.Address.ToString() ?? "127.0.0.1";
}
