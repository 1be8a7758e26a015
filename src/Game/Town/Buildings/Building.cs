using BuildingSettingsSpace;

namespace Brisvale.Game;

/// <summary>How far a building has come and which look it shows. Its object in the town only follows.</summary>
public sealed partial class Building
{
    public enum State
    {
        Default = 0,
        Progress = 1,

        /// <summary>A site, while its quest's timer runs.</summary>
        Building = 2,

        /// <summary>The time is over; a tap finishes it.</summary>
        WaitingForButton = 3,

        Built = 4,
        Customizeable = 5,
    }

    public string buildingName = "";
    public BuildingHolon? Object;

    /// <summary>The looks that the player chooses from.</summary>
    public readonly OrderedDictionary<string, BuildingSkinOption> SkinOptions = [];

    /// <summary>The looks that the story sets.</summary>
    public readonly OrderedDictionary<string, BuildingSkinOption> SkinProgress = [];

    public BuildingSkinOption DefaultSkin = new();

    /// <summary>The quest that owns the site, or owned the last one.</summary>
    public Quest? Parent;

    State _currentState;
    string _currentSkin = "";

    /// <summary>Something changed that the save has to keep.</summary>
    public event Action<Building>? Changed;

    public State CurrentState => _currentState;

    /// <summary>Setting it shows nothing yet.</summary>
    public string CurrentSkin
    {
        get => _currentSkin;
        set
        {
            (LastSkin, _currentSkin) = (_currentSkin, value);
            Changed?.Invoke(this);
        }
    }

    public string LastSkin { get; set; } = "";

    /// <summary>None for an unknown name, and while there is no town.</summary>
    public static Building? Named(string name) => GameController.Instance is { } game ? game.Locations.GetBuildingByName(name) : null;

    public bool IsDefaultState() => _currentState == State.Default;

    public bool IsBuilded() => _currentState == State.Built;

    public bool IsBuilt() => _currentState is State.Built or State.Customizeable;

    public bool IsCustomizable() => _currentState == State.Customizeable;

    public bool InBuilding() => _currentState is State.Building or State.WaitingForButton;

    public BuildingSkinOption GetCurrentBuildingSkin() => _currentState switch
    {
        State.Progress or State.Built => SkinProgress.GetValueOrDefault(_currentSkin),
        State.Building or State.WaitingForButton => SkinProgress.GetValueOrDefault(_currentSkin) ?? SkinOptions.GetValueOrDefault(_currentSkin),
        State.Customizeable => SkinOptions.GetValueOrDefault(_currentSkin),
        _ => null,
    } ?? DefaultSkin;

    /// <summary>The first of the looks to choose from; none when it has no such looks.</summary>
    public BuildingSkinOption? GetDefaultCustomizeSkin() => SkinOptions.Count > 0 ? SkinOptions.GetAt(0).Value : null;

    public void ReadFromBuildingData(BuildingSettingsSpace.BuildingData entry)
    {
        SkinOptions.Clear();
        SkinProgress.Clear();
        foreach (var step in entry.steps)
        {
            var skin = new BuildingSkinOption
            {
                BuildingId = buildingName,
                Name = step.name,
                BackofficeId = step.backofficeId,
                Price = step.customizationData.price,
                UISprite = step.customizationData.sprite,
                status = step.status,
            };
            if (step.stepType == StepType.@default) DefaultSkin = skin;
            else (step.stepType == StepType.final ? SkinOptions : SkinProgress)[step.name] = skin;
        }

        UpdateHolonSkin(DefaultSkin.Name, BuildingTransitionType.None);
    }

    public void SetInitialState(State state)
    {
        _currentState = state;
        Changed?.Invoke(this);
    }

    public void SetInitialSkin(string name) => CurrentSkin = name;

    /// <summary>It is built at once, with that look of the story.</summary>
    public void StepProgress(string name)
    {
        if (!SkinProgress.ContainsKey(name)) return;
        Build();
        ChangeProgressSkin(name);
    }

    public void ChangeProgressSkin(string name)
    {
        if (!SkinProgress.ContainsKey(name)) return;
        CurrentSkin = name;
        UpdateHolonCurrentSkin(BuildingTransitionType.Progress);
    }

    public void StepCraftStage(string name) => ChangeCraftStage(name);

    public void ChangeCraftStage(string name) => UpdateHolonCraftStage(name);

    public void StartTimedBuild(Quest quest)
    {
        Parent = quest;
        SetInitialState(State.Building);
    }

    /// <summary>The timer ran out, or was skipped.</summary>
    public void BuildTimerTimeout(bool timerSkipped = false)
    {
        SetInitialState(State.WaitingForButton);
        UpdateHolonCurrentSkin(BuildingTransitionType.Progress);
        CalmTown.Follow(() =>
        {
            if (CurrentState == State.WaitingForButton && Object != null) Object.AimCamera();
        });
    }

    public void FinishTimedBuild() => SetInitialState(SkinOptions.ContainsKey(_currentSkin) ? State.Customizeable : State.Built);

    public void Build() => SetInitialState(State.Built);

    /// <summary>A tap on it, or on its icon.</summary>
    public void OnBuildingClick()
    {
        if (Parent is not { } quest) return;
        if (_currentState == State.Building) UIMainController.Instance.GetWindow<UISpeedUpPopup>(UIConstants.POPUP_SPEED_UP)?.OpenPopup(null, quest);
        else if (_currentState == State.WaitingForButton) quest.Complete();
    }

    public void SetHolon(BuildingHolon holon)
    {
        Object = holon;
        holon.Parent = this;
        ForceUpdateHolonCurrentSkin(BuildingTransitionType.None);
    }

    public void UpdateHolonCurrentSkin(BuildingTransitionType transition) => UpdateHolonSkin(GetCurrentBuildingSkin().Name, transition);

    public void ForceUpdateHolonCurrentSkin(BuildingTransitionType transition) => ForceUpdateHolonSkin(GetCurrentBuildingSkin().Name, transition);

    /// <summary>Shows a look without taking it on.</summary>
    public void UpdateHolonSkin(string name, BuildingTransitionType transition)
    {
        if (Object != null && name != "") Object.UpdateSkin(name, transition);
    }

    public void ForceUpdateHolonSkin(string name, BuildingTransitionType transition)
    {
        if (Object != null && name != "") Object.ForceUpdateSkin(name, transition);
    }

    public void UpdateHolonCraftStage(string name)
    {
        if (Object != null && name != "") Object.UpdateCraft(name);
    }
}
