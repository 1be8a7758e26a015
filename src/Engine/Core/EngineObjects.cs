namespace Brisvale.Engine;

public static class EngineObjects
{
    /// <summary>Null in place of a destroyed object, for the signs that only look at the reference: <c>target.OrNull()?.Hit()</c>.</summary>
    public static T? OrNull<T>(this T? x) where T : EngineObject => x == null ? null : x;
}
