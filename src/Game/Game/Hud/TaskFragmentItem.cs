namespace Brisvale.Game;

/// <summary>The three pieces of an area's thing: in which levels they lie, and which ones are found.</summary>
public sealed class TaskFragmentItem : Behaviour
{
    static readonly DebrisType[] Types = [DebrisType.DebrisOne, DebrisType.DebrisTwo, DebrisType.DebrisThree];

    // Set by the template.
    public Label fixName;

    /// <summary>Tells how many pieces are still to be found.</summary>
    public Label hint;

    public Piece[] pieces = [];

    /// <summary>Gives the share of the pieces that are found.</summary>
    public float SetData(AreaType area)
    {
        var thing = ResourceManager.GetDialogueResource()?.GetDialogueData(area, DebrisType.DebrisThree, StartOrEnd.End);
        var found = CountFound(area);
        fixName.Text = found == 0 ? AreaThing.Name(area) : AreaThing.Part(area, found);
        hint.Text = Language.Get(GameController.Instance!.HasNextLevel ? $"TaskPopup.Found.{found}" : "TaskPopup.Found.All");
        for (var i = 0; i < pieces.Length; i++)
        {
            var level = i == pieces.Length - 1 ? thing?.level : ResourceManager.GetDebrisDataBase()?.GetDebrisDataLevel(area, Types[i]);
            pieces[i].level.Text = TextUtils.LevelName(level ?? 0);
            pieces[i].picture.Sprite = thing is null ? null : ResourceManager.GetResource<Sprite>($"meta/mended/{thing.DebrisFixAnim}-{i + 1}");
            pieces[i].picture.Color = UtilityTools.GetColor(i < found ? UtilityTools.ColorType.Normal : UtilityTools.ColorType.Gray);
            pieces[i].mark.SetActive(i < found);
        }

        return (float)found / pieces.Length;
    }

    static int CountFound(AreaType area)
    {
        var progress = StorageController.Instance!.Progress;
        return (int)area < progress.PropCount ? Types.Length : Array.FindLastIndex(Types, x => progress.GetDebrisCount(x) > 0) + 1;
    }

    public sealed class Piece
    {
        public Picture picture;
        public Label level;
        public SceneObject mark;
    }
}
