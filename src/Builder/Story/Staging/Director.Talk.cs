using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Lines, bubbles, captions and gestures.</summary>
sealed partial class Director
{
    /// <summary>The keeper leads through the story, and always from the left.</summary>
    const string Keeper = "tansy";

    const float BubbleSeconds = 1.7f;

    /// <summary>Of a gesture before the words that go with it.</summary>
    const float LeadSeconds = 0.8f;

    /// <summary>Whose portrait stands on either side.</summary>
    readonly Actor?[] portraits = new Actor?[2];

    Actor? lastSpeaker;
    int lineCount;

    void Say(Step step)
    {
        var speaker = Find(step.Who[0]);
        if (!speaker.Role.Moods.Contains(step.How)) throw new ScriptFault($"\"{speaker.Id}\" has no portrait that is \"{step.How}\"");
        // The first words may be said on the way.
        if (lastSpeaker != null) actors.FindAll(x => x.State == Actor.Motion.Arriving).ForEach(Settle);
        if (!shot!.IsCutaway && speaker.State != Actor.Motion.Leaving && !scene.Steps.Skip(index).Any(x => IsCast(x, speaker))) ShowWhoActs(speaker);

        var side = ShowPortrait(speaker, step.How);
        LookAt(speaker);
        var talks = speaker is { Role.IsLead: true, Held: "", State: Actor.Motion.Standing };
        if (talks) SetGesture(speaker, "talk", true);
        nodes.Begin("ShowTextNode", new { characterName = speaker.Name, text = Key("Dialogues", step), namePosition = side });
        nodes.Play("PauseNode", new { waitForAnyKey = true });
        if (talks) SetGesture(speaker, "talk", false);
        EndWork();
        texts.Add("Dialogues", "CharacterName." + speaker.Name, speaker.Role.Name);
        lastSpeaker = speaker;
    }

    /// <summary>Who is yet to be put somewhere speaks from offstage.</summary>
    static bool IsCast(Step step, Actor actor) => step.Kind == StepKind.Cast && step.Who.Contains(actor.Id);

    DialogueNamePosition ShowPortrait(Actor speaker, string mood)
    {
        var side = Array.IndexOf(portraits, speaker);
        if (side < 0) side = speaker.Id == Keeper || lastSpeaker != null && portraits[1] == lastSpeaker && portraits[0]?.Id != Keeper ? 0 : 1;
        var (own, other) = ((DialogueNamePosition)side, (DialogueNamePosition)(1 - side));
        nodes.Begin("ChangeDialogueSpriteNode", new { dialogueObjectName = own, spriteName = $"{speaker.Role.Id}-{mood}" });
        if (portraits[side] != speaker) Move(own, DialogueObjectActionType.Show);
        else if (lastSpeaker != speaker) Move(own, DialogueObjectActionType.MakeActive);
        if (portraits[1 - side] is { } listener && listener == lastSpeaker) Move(other, DialogueObjectActionType.MakePassive);
        portraits[side] = speaker;
        return own;

        void Move(DialogueNamePosition name, DialogueObjectActionType type) => nodes.Begin("DialogueAnimationNode", new { dialogueObjectName = name, type });
    }

    /// <summary>The others turn to the speaker, and the speaker to whoever spoke before.</summary>
    void LookAt(Actor speaker)
    {
        var around = actors.FindAll(x => x != speaker && x.State != Actor.Motion.Leaving && shot!.Shows(x.Position));
        if (!shot!.Shows(speaker.Position)) return;
        foreach (var actor in around) Turn(actor, speaker.Position);
        var partner = around.Contains(lastSpeaker!) ? lastSpeaker : around.MinBy(x => Vector3.Distance(x.Position, speaker.Position));
        Turn(speaker, partner?.Position ?? floor.Middle(speaker.Place));
    }

    void Bubble(Step step)
    {
        var speaker = Find(step.Who[0]);
        if (speaker.State != Actor.Motion.Leaving) ShowWhoActs(speaker);
        LowerText();
        LookAt(speaker);
        nodes.Play("ShowBubbleTextNode", new { characterName = speaker.Name, textKey = Key("Phrases", step), duration = BubbleSeconds, lean = LeanOf(speaker) });
    }

    /// <summary>The bubble hangs to the other side of what has just been built beside its speaker.</summary>
    int? LeanOf(Actor speaker) => lastBuilt is { } middle && Vector3.Distance(middle, speaker.Position) < 4 ? MathF.Sign(speaker.Position.X - middle.X) : null;

    void Caption(Step step)
    {
        LowerText();
        nodes.Play("BlackoutScreenNode", new { textKey = Key("Dialogues", step), duration = BlackoutScreenNode.SecondsToRead(step.What) });
        // Who is elsewhere now is so when it gets light.
        for (; Next is { Kind: StepKind.Cast } cast; index++) Cast(cast);
        nodes.Play("HideBlackoutScreenNode");
    }

    void Gesture(Step step)
    {
        var players = step.Who.Select(Find).ToList();
        if (step.What != "stand" && players.Find(x => !x.Role.IsLead) is { } small) throw new ScriptFault($"\"{small.Id}\" only stands and walks");
        players.ForEach(Settle);
        if (!players.Exists(x => shot!.Shows(x.Position))) ShowWhoActs(players[0]);
        if (Next?.Kind != StepKind.Line) LowerText();

        foreach (var actor in players)
        {
            var staysSeated = actor.Held == "sit" && (step.What is "sit" or "wave" || actor.IsInTub);
            if (!staysSeated) Release(actor);
            // Gestures show the front.
            if (actor.Facing is Actor.BackLeft or Actor.BackRight) Turn(actor, floor.Middle(actor.Place));
            if (step.What is "sit" or "sleep" or "work" or "talk") SetGesture(actor, actor.Held = step.What, true);
            else if (step.What != "stand") nodes.Begin("AnimationNode", new { characterName = actor.Name, animation = step.What, directionToLook = -1 });
        }

        nodes.Wait(Next?.Kind is StepKind.Line or StepKind.Bubble or StepKind.Sound or StepKind.Camera ? LeadSeconds : SecondsOf(step.What));
        if (Next?.Kind != StepKind.Line) EndWork();
    }

    /// <summary>Work goes on under the line that follows it. It takes a moment to put things away, so it isn't left until the next walk.</summary>
    void EndWork() => actors.FindAll(x => x.Held is "work" or "talk").ForEach(Release);

    static float SecondsOf(string gesture) => gesture switch
    {
        "think" or "sad" => 2.2f,
        "stand" or "sit" => 0.7f,
        _ => 1.6f,
    };

    void Release(Actor actor)
    {
        if (actor.Held.Length > 0) SetGesture(actor, actor.Held, false);
        actor.Held = "";
    }

    void SetGesture(Actor actor, string gesture, bool on) =>
        nodes.Begin("BoolAnimationNode", new { characterName = actor.Name, animation = gesture, isPlayAnimation = on, directionToLook = -1 });

    /// <summary>The dialogue makes room for what happens in the town.</summary>
    void LowerText()
    {
        if (lastSpeaker != null) nodes.Play("HideTextNode", new { endsSkip = false });
        ForgetTalk();
    }

    void ForgetTalk() => lastSpeaker = portraits[0] = portraits[1] = null;

    string Key(string sheet, Step step)
    {
        var key = $"{(scene.Kind is SceneKind.Shop or SceneKind.Training ? $"{scene.Kind}." : "")}{scene.Asset}.{++lineCount}";
        texts.Add(sheet, key, step.What);
        return key;
    }
}
