namespace Brisvale.Game.Tests;

/// <summary>The whole game after its opening scene, with a hand for the town.</summary>
sealed class TownVisit : IDisposable
{
    public TownVisit() => Game.EnterTown();

    public HeadlessGame Game { get; } = new();

    public static CameraController Lens => CameraController.Instance!;

    public static PlayerInput Input => App.Current.Input;

    public static Building Get(string name) => Building.Named(name)!;

    public static Vector2 OnScreen(Vector3 world) => Lens.MainCamera.ToScreen(world).AsVector2();

    /// <summary>The names of the pictures that a building shows, without their folders.</summary>
    public static List<string> Pictures(string name)
    {
        var views = new List<SpriteView>();
        Get(name).Object!.Host.FindAll(views);
        return views.ConvertAll(view => view.Sprite!.Name.Split('/')[^1]);
    }

    /// <summary>Brings the building into the middle, and gives a point of its picture.</summary>
    public Vector2 LookAt(string name)
    {
        var place = Get(name).Object!.Transform.Position;
        Lens.MoveCameraByTargetPosition(place, 1000);
        Game.Step(2);
        return OnScreen(place + new Vector3(0, 0.7f, 0));
    }

    public void Hold(Vector2 point, float seconds)
    {
        Input.Press(point);
        Game.Play(seconds);
        Input.Release();
        Game.Step();
    }

    /// <summary>Skips what plays, and closes the windows on the way.</summary>
    public void SkipScene()
    {
        Game.Until(() =>
        {
            var root = UIMainController.Instance;
            var top = root.FindWindow(root.GetTopActiveWindowNameId());
            if (top is UICharacterDialogueWindow dialogue) dialogue.OnSkipButtonClick();
            else if (top is UICustomizeBuildingWindow looks) looks.OnAcceptButtonClick();
            else if (top is not (null or UIGameWindow) && top.IsWindowCompletelyOpen()) top.TryCloseWindowByEscapeButton();
            return top is null or UIGameWindow && !ActionManager.IsPlaying;
        }, "the scene doesn't end", seconds: 60);
        Game.Play(0.6f);
    }

    public void Restart()
    {
        Game.Close();
        Game.EnterTown();
    }

    public void Dispose() => Game.Dispose();
}
