namespace Brisvale.Game;

/// <summary>People of the town spend their time differently while the event runs.</summary>
public sealed class CharacterIdlePart : EventPart
{
    public List<CharacterIdlesData> characterDatas = [];

    public override void OnInit() => SetIdles(on: true);

    public override void StartEvent() => SetIdles(on: true);

    public override void EndEvent() => SetIdles(on: false);

    void SetIdles(bool on)
    {
        foreach (var data in characterDatas)
        {
            // Somebody who hasn't moved in yet takes no part.
            if (Game.GetCharacterByName(data.name)?.CharacterAI is not { } ai) continue;
            ai.idleChapter = on ? data.idleChapter : "";
            ai.LoadStartGameActions();
        }
    }

    public sealed class CharacterIdlesData
    {
        public string name = "";
        public string idleChapter = "";
    }
}
