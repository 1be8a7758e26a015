namespace Brisvale.Builder;

/// <summary>
/// Makes files of the content from what a writer or an artist edits. Each generator is a class with a constructor without
/// parameters; the build finds it by itself. No app runs meanwhile.
/// </summary>
abstract class Generator
{
    public abstract void Run(Generation work);
}
