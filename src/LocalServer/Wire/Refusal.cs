namespace Brisvale.LocalServer;

/// <summary>Ends a request with an error reply, and undoes what it has changed. Its text repeats nothing that was sent.</summary>
public sealed class Refusal(int code, int httpStatus, string why) : Exception(why)
{
    /// <summary>What the game reads.</summary>
    public int Code => code;

    public int HttpStatus => httpStatus;

    public static Refusal BadRequest(string why) => new(1, 400, why);

    public static Refusal Unauthorized(string why = "who asks is not known") => new(2, 401, why);

    public static Refusal NotFound(string why) => new(3, 404, why);

    public static Refusal BadSignature() => new(4, 401, "the signature is wrong");

    public static Refusal Fault() => new(5, 500, "the server has failed");

    public static Refusal TooMany(string why = "too many ask at once") => new(6, 429, why);

    public static Refusal Forbidden(string why) => new(7, 403, why);

    public static Refusal OnlyOnce(string why) => new(8, 409, why);

    public static Refusal Mismatch() => new(100, 409, "another device has saved meanwhile");
}
