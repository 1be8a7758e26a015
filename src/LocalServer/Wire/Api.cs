using System.Text.Json;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Brisvale.LocalServer;

/// <summary>
/// The envelope of all requests. A handler gives the "data" of its reply, or an <see cref="IResult"/> that is sent as it is,
/// or throws a <see cref="Refusal"/>.
/// </summary>
public sealed class Api
{
    readonly WebApplication web;
    readonly Database db;
    readonly Door door;
    readonly Gate gate;
    readonly TextWriter log;

    public Api(WebApplication web, Database db, Door door, Gate gate, TextWriter log)
    {
        (this.web, this.db, this.door, this.gate, this.log) = (web, db, door, gate, log);
        web.MapFallback("{*path}", context => Answer(context, "an unknown path", _ => throw Refusal.NotFound("there is no such request")));
    }

    /// <summary>A request that shows a proof runs in one transaction with its check. One that anybody may send makes its own.</summary>
    public void Post(string path, Access access, Func<Call, object?> handle) => Map(HttpMethods.Post, path, async request =>
    {
        var call = await Read(request, access);
        return (access & ~Access.Signed) == Access.Anybody
            ? handle(call)
            : db.Atomically(() => handle(gate.Admit(access, request.Headers.Authorization.ToString(), call)));
    });

    /// <summary>For anybody, and not answered at once.</summary>
    public void PostSlow(string path, Func<Call, Task<object?>> handle) =>
        Map(HttpMethods.Post, path, async request => await handle(await Read(request, Access.Anybody)));

    /// <summary>For anybody. The handler gets the values of the braces in the path.</summary>
    public void Get(string path, Func<RouteValueDictionary, object?> handle) =>
        Map(HttpMethods.Get, path, request => Task.FromResult(handle(request.RouteValues)));

    void Map(string method, string path, Func<HttpRequest, Task<object?>> handle) =>
        web.MapMethods(path, [method], context => Answer(context, path, handle));

    async Task<Call> Read(HttpRequest request, Access access)
    {
        var bytes = await BodyOf(request);
        gate.CheckSignature(access, request.Headers["X-Signature"].ToString(), bytes);
        var connection = request.HttpContext;
        return new Call(Body.Parse(bytes)) { Network = SignInPace.NetworkOf(connection.Connection.RemoteIpAddress), HungUp = connection.RequestAborted };
    }

    static async Task<byte[]> BodyOf(HttpRequest request)
    {
        try
        {
            using var bytes = new MemoryStream();
            await request.Body.CopyToAsync(bytes);
            return bytes.ToArray();
        }
        catch (Exception e) when (e is IOException or OperationCanceledException)
        {
            throw Refusal.BadRequest("the body is too large or cut off");
        }
    }

    async Task Answer(HttpContext context, string path, Func<HttpRequest, Task<object?>> handle)
    {
        IResult reply;
        try
        {
            door.Check(context.Request);
            var data = await handle(context.Request);
            reply = data as IResult ?? Json(new { status = "ok", data });
        }
        catch (Exception e)
        {
            var refusal = e as Refusal ?? Refusal.Fault();
            log.WriteLine($"{path}: {(e is Refusal ? e.Message : e)}");
            context.Response.StatusCode = refusal.HttpStatus;
            reply = Json(new { status = "error", code = refusal.Code, gameErrorMessage = refusal.Message });
        }

        await reply.ExecuteAsync(context);
    }

    /// <summary>Written at once: what can't be is a fault that has a reply of its own.</summary>
    static IResult Json<T>(T envelope) => Results.Bytes(JsonSerializer.SerializeToUtf8Bytes(envelope), "application/json; charset=utf-8");
}
