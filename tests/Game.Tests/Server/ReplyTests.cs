/*
 * Checks how the game reads malformed or oversized answers: first the parser alone with raw text,
 * then the HTTP layer against a real server.
 */
using Brisvale.LocalServer.Tests;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>What the game makes of answers that no good server gives.</summary>
public sealed class ReplyTests
{
    [Theory]
    [InlineData("error", 100, """{"status":"error","code":100}""")]
    [InlineData("error", 100, """{"status":"error","code":100,"data":""}""")]
    [InlineData("error", 100, """{"status":"error","code":100,"data":[]}""")]
    [InlineData("The answer makes no sense", 0, """{"status":"ok","data":[]}""")]
    [InlineData("The answer makes no sense", 0, """{"status":"error","code":"x","data":""}""")]
    [InlineData("The answer makes no sense", 0, "<html>")]
    public void The_code_of_a_refusal_counts_whatever_its_data_is(string status, int code, string text)
    {
        // A refusal keeps its code 100 even if its data is a string or an array. Text that isn't
        // JSON, a code that isn't a number, or an array as the data of a success gives code 0 and
        // the fixed message.
        var reply = GameServerAPI.Read<SaveResponce>(text);
        Assert.Equal((status, code, false, null), (reply.status, reply.code, reply.IsOk, reply.data));
    }

    [Fact]
    public void Only_packs_may_be_large()
    {
        using var server = new TestServer();
        server.AddPack(major: 1, version: 1, "big", new byte[9 << 20]);
        using var device = new TestDevice(server);
        device.Start();
        var url = server.Address + "v2-bundles/android/gv1/v1/big.bundle";
        // Both ask for the same 9 MiB (9 << 20 bytes), so `isPack` alone decides whether the body
        // arrives whole or the size becomes an error.
        var (pack, reply) = (Http.Get(url, isPack: true), Http.Get(url));
        device.Game.Until(() => pack.Done && reply.Done, "no answer comes");
        Assert.Equal((9 << 20, "The answer is too large"), (pack.Body.Length, reply.Error));
    }
}
