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
    readonly Gate gate;
    readonly TextWriter log;

    public Api(WebApplication web, Database db, Gate gate, TextWriter log)
    {
        (this.web, this.db, this.gate, this.log) = (web, db, gate, log);
        web.MapFallback("{*path}", context => Answer(context, "an unknown path", _ => throw Refusal.NotFound("there is no such request")));
    }

    /// <summary>A request that shows a proof runs in one transaction with its check. One that anybody may send makes its own.</summary>
    public void Post(string path, Access access, Func<Call, object?> handle) => Map(HttpMethods.Post, path, async request =>
    {
        var bytes = await BodyOf(request);
        var headers = request.Headers;
        gate.CheckSignature(access, headers["X-Signature"].ToString(), bytes);
        var body = Body.Parse(bytes);
        return (access & ~Access.Signed) == Access.Anybody
            ? handle(new Call(body))
            : db.Atomically(() => handle(gate.Admit(access, headers.Authorization.ToString(), body)));
    });

    /// <summary>For anybody. The handler gets the values of the braces in the path.</summary>
    public void Get(string path, Func<RouteValueDictionary, object?> handle) =>
        Map(HttpMethods.Get, path, request => Task.FromResult(handle(request.RouteValues)));

    void Map(string method, string path, Func<HttpRequest, Task<object?>> handle) =>
        web.MapMethods(path, [method], context => Answer(context, path, handle));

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
            var data = await handle(context.Request);
            reply = data as IResult ?? Results.Json(new { status = "ok", data }, JsonSerializerOptions.Default);
        }
        catch (Exception e)
        {
            var refusal = e as Refusal ?? Refusal.Fault();
            log.WriteLine($"{path}: {(e is Refusal ? e.Message : e)}");
            var error = new { status = "error", code = refusal.Code, gameErrorMessage = refusal.Message };
            reply = Results.Json(error, JsonSerializerOptions.Default, statusCode: refusal.HttpStatus);
        }

        await reply.ExecuteAsync(context);
    }
}
