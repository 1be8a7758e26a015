namespace Brisvale.LocalServer;

/// <summary>What a request has to show. Of several proofs, one is enough.</summary>
[Flags]
public enum Access
{
    Anybody = 0,

    /// <summary>The session of a login that still holds.</summary>
    Session = 1,

    /// <summary>The token of an account.</summary>
    Bearer = 2,

    /// <summary>A token of the social network.</summary>
    Social = 4,

    /// <summary>Beside the proof: the body is signed. A signature that comes without this is checked all the same.</summary>
    Signed = 8,
}
