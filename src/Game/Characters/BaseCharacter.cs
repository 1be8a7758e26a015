using Brisvale.Game;

namespace CharacterSystem;

/// <summary>Somebody who lives in the town or passes through it, known by a name that nobody else has.</summary>
public class BaseCharacter : Behaviour
{
    /// <summary>Of the way from its feet to its bubbles.</summary>
    const float FaceHeight = 0.7f;

    // Set by the template.
    public string characterName = "";

    /// <summary>From the feet of its picture to where its bubbles hang.</summary>
    public Vector3 dialogueOffset;

    public CharacterSkinManager skinManager = new();

    /// <summary>Once, when its object is destroyed.</summary>
    public event Action<BaseCharacter>? OnRemoveCharacter;

    public CharacterAnimatorController? AnimController => Host.Get<CharacterAnimatorController>();

    public MovementController? MovementController => Host.Get<MovementController>();

    public MainCharacterAI? CharacterAI => Host.Get<MainCharacterAI>();

    /// <summary>What is seen of it, which may sit or fly above where it stands.</summary>
    public Transform Picture => Host.Get<CharacterFigure>() is { } figure ? figure.art : Transform;

    /// <summary>A building stands before its face.</summary>
    public bool IsHidden => CameraController.Instance is { MainCamera: var camera }
        && Hits.Along(camera, camera.ToScreen(Picture.Position + dialogueOffset * FaceHeight).AsVector2()) is { } area && area.Host.FindUp<BaseCharacter>() == null;

    /// <summary>Made for one scene: it isn't saved, and walks off when it is set free.</summary>
    public bool IsGuest { get; set; }

    /// <summary>A cutscene says what it does.</summary>
    public bool IsOnStage => CharacterAI is not { IsPaused: false, IsEnabled: true };

    public Vector3 GetPosition() => this == null ? Vector3.Zero : Transform.Position;

    /// <summary>Degrees.</summary>
    public Vector3 GetRotation() => this == null ? Vector3.Zero : Transform.Angles;

    public void SetPosition(Vector3 pos)
    {
        var before = Transform.Position;
        Transform.Position = pos;
        Host.Get<CharacterFigure>()?.OnPlaced(before);
    }

    public void SetRotation(Vector3 rot) => Transform.Angles = rot;

    public void Rename(string name)
    {
        characterName = name;
        CharacterAI?.characterName = name;
    }

    /// <summary>An unknown skin is logged, and the present one stays.</summary>
    public void SetSkin(string? skinName)
    {
        if (string.IsNullOrEmpty(skinName) || skinName == skinManager.currentSkin) return;
        if (skinManager.SetSkin(skinName) is { } skin) SetSkin(skin);
        else Log.Warning($"{characterName} has no skin \"{skinName}\"", this);
    }

    /// <summary>Tells those who need it which skin shows now.</summary>
    public void SetSkin(CharacterSkinManager.CharacterSkin skin)
    {
        if (MovementController?.extraSpeedMovement is { useExtraSpeedMovement: true, renderers.Length: > 0 } extra) extra.renderers[0] = skin.skin;
        AnimController?.ShowStateAgain();
    }

    public void SetDefaultSkin()
    {
        if (skinManager.TrySetDefaultSkin(out var skin)) SetSkin(skin);
    }

    /// <summary>It drops what it did, and until it is set free only a cutscene moves it.</summary>
    public void TakeOnStage()
    {
        if (CharacterAI is not { } ai) return;
        // Skipping the rest of its idle stage would act it out: a passer-by would go.
        ai.Finish();
        ai.Pause(true);
        MovementController?.SetIgnoreWaypoints(true);
    }

    /// <summary>Walks there and is gone. Its name is free at once.</summary>
    public void Leave(Vector3 exit, float speed = 0)
    {
        // What it would go on doing is addressed by its name, which may soon be a newcomer's.
        CharacterAI?.IsEnabled = false;
        if (GameController.HasInstance) GameController.Instance!.RemoveCharacterFromCache(this);
        if (MovementController is { } movement) movement.MoveToTarget(exit, speed, -1, deleteObj: true);
        else Destroy(Host);
    }

    protected override void OnCreate()
    {
        Rename(characterName);
        MovementController?.OnCantFindPath += OnCantFindPath;
        SetDefaultSkin();
    }

    protected override void OnDestroy()
    {
        var listeners = OnRemoveCharacter;
        OnRemoveCharacter = null;
        listeners?.Invoke(this);
    }

    void OnCantFindPath() => CharacterAI?.BreakStage();
}
