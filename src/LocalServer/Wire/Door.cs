using System.Net;
using System.Net.NetworkInformation;
using Microsoft.AspNetCore.Http;

namespace Brisvale.LocalServer;

/// <summary>
/// Lets in who calls the server by a name of its own. Any web page can have its own name lead to this machine, and then reads the replies;
/// but the browser says which name it was, and which page asks.
/// </summary>
public sealed class Door
{
    readonly HashSet<string> names = new(["localhost", "127.0.0.1", "[::1]"], StringComparer.OrdinalIgnoreCase);

    /// <summary>Other machines call, too.</summary>
    readonly bool isOpen;

    /// <param name="addresses">Where the server listens, with semicolons between.</param>
    public Door(string addresses)
    {
        foreach (var address in addresses.Split(';')) isOpen |= names.Add(BindingAddress.Parse(address).Host);
        if (!isOpen) return;
        var machine = IPGlobalProperties.GetIPGlobalProperties();
        names.UnionWith([machine.HostName, $"{machine.HostName}.{machine.DomainName}", $"{machine.HostName}.local"]);
    }

    public void Check(HttpRequest request)
    {
        // A number leads to one machine only, and a router may have passed it on: it needn't be one that this machine knows of.
        if (!names.Contains(request.Host.Host) && !(isOpen && IPAddress.TryParse(request.Host.Host, out _)))
            throw Refusal.Forbidden("the server has another name");
        var page = request.Headers.Origin.ToString();
        if (page != "" && !page.Equals($"{request.Scheme}://{request.Host}", StringComparison.OrdinalIgnoreCase))
            throw Refusal.Forbidden("a web page asks");
    }
}
