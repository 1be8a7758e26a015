namespace Brisvale.Engine;

/// <summary>A machine without a network: every request fails.</summary>
public sealed class QuietHttp : IHttp
{
    public bool Online => false;

    public void Send(HttpRequest request, Action<HttpResult> done) => done(HttpResult.Failure("There is no network"));
}
