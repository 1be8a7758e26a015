namespace Brisvale.Engine;

/// <summary>Marks behaviours of which one exists, or none. The app keeps a list of them, so that asking for one costs no search.</summary>
public interface ISingle;
