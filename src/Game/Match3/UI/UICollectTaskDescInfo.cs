/*
 * Fills one goal's row from the task settings, picture and sentence separately, with a plain count
 * and name when the sentence can't be built.
 */
using System.Globalization;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>A goal with its picture and a sentence.</summary>
public sealed class UICollectTaskDescInfo : Behaviour
{
    // Set by the template.
    public Picture Icon;
    public Label Counter;

    static TaskDataBase? Tasks => ResourceManager.GetTaskSettings();

    public void SetIcon(int id) => Icon.Sprite = Tasks?.GetIconByID(id);

    public void SetData(int id, int count)
    {
        try
        {
            // Null settings or a null description throw ArgumentNullException here, and a
            // placeholder such as {1} throws FormatException; both lead to the fallback.
            Counter.Text = string.Format(CultureInfo.InvariantCulture, Tasks?.GetDescByID(id)!, count);
        }
        catch (Exception e) when (e is FormatException or ArgumentNullException)
        {
            Log.Error($"goal {id} has no description that can be shown: {e.Message}", this);
            Counter.Text = $"{count} {Tasks?.GetNameByID(id)}";
        }
    }
}
