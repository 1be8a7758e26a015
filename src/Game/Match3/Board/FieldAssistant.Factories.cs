/*
 * Turns template names into chips, locks, blocks and hints through ContentAssistant. Make fetches
 * a chip; Finish puts it into its cell or under the slot folder, then adds shell and lock. Methods
 * that take x and y need an existing cell there, while most that take only a position or cell data
 * leave it to the caller to set the chip. GenerateChips uses them for the first chips,
 * GetNewRandomChip for the next ones. Where a piece has an Initialize without arguments, its
 * fields have to be set before that call.
 */
using Brisvale.Game;
using Match3Level;
using ChipType = Match3Engine.Constants.ChipType;

namespace Match3Engine;

/// <summary>
/// Makes chips and what lies on them. Where a cell is given, the chip goes into it;
/// a power above 0 adds a shell, one other than 0 a lock.
/// </summary>
public partial class FieldAssistant
{
    public Chip GetNewSimpleChip(int x, int y, Vector3 position, int id, int lockPow, int shellPow, bool dontSet)
    {
        // Caps and water have templates apart from their ids, at 7 and 6. Any other id is itself
        // the index and has to lie within SimpleChipNames.
        var template = id switch
        {
            (int)ChipType.Cap => 7,
            (int)Constants.SimpleChipType.Water => 6,
            _ => id,
        };
        var chip = Make(Constants.SimpleChipNames[template], position);
        // Ice on these chips also learns the chip's id through shellColor; for other kinds the
        // shell's colour stays as it comes.
        return Finish(chip, x, y, lockPow, shellPow, !dontSet, shellColor: id);
    }

    public Chip GetNewPebble(int x, int y, Vector3 position, int lockPow, int shellPow, bool setSlot) =>
        Finish(Make(Constants.PEBBLE, position), x, y, lockPow, shellPow, setSlot);

    public Chip GetNewPendant(int x, int y, Vector3 position, int lockPow) =>
        Finish(Make("ChipPendant", position), x, y, lockPow);

    public Chip GetNewLamp(int x, int y, Vector3 position, int lockPow) =>
        Finish(Make("LampChip", position), x, y, lockPow);

    public Chip GetNewFirework(int x, int y, Vector3 position, int id, int colorId, int lockPow, int shellPow)
    {
        var chip = Make(Constants.FIREWORK, position);
        chip.Transform.SetParent(GetSlot(x, y)!.Transform, keepWorld: true);
        // The firework lies in its cell, with id and colour set, before Initialize runs. Finish
        // therefore must not place it again and only adds shell and lock. A colorId of -1 draws a
        // simple colour.
        GetSlot(x, y)!.SetChip(chip);
        var firework = chip.Host.Get<Firework>()!;
        firework.Id = id;
        firework.colorId = colorId == -1 ? ChipSet.GetRandomSimpleChipId() : colorId;
        firework.Initialize();
        return Finish(chip, x, y, lockPow, shellPow, place: false);
    }

    public IceMushroom GetNewIceMushroom(Vector3 position) => Make<IceMushroom>(Constants.ICE_MUSHROOM, position);

    /// <summary>A frosty pebble.</summary>
    public Chip GetNewIceChestnut(CellData? data, Vector3 position)
    {
        // The data is null for one that drops in later, with no cell of the level to read from.
        // The frost is an ability, initialised before an ordinary pebble takes it on.
        var ability = ContentAssistant.main.GetItem<IceChestnutAbility>(Constants.ICE_CHESTNUT_ABILITY);
        ability.Initialize(data);
        var chip = Make(Constants.PEBBLE, position);
        chip.AddAbility(ability, true);
        return chip;
    }

    public SantaHat GetNewSantaHat(Vector3 position) => Make<SantaHat>(Constants.SANTA_HAT, position);

    public Snowflake GetNewSnowflake(Vector3 position) => Make<Snowflake>(Constants.SNOWFLAKE, position);

    public ColorBall GetNewColorBall(CellData data, Vector3 position)
    {
        var ball = Make<ColorBall>(Constants.COLOR_BALL, position);
        ball.Initialize(data);
        return ball;
    }

    public ToyBox GetNewToyBox(CellData data, Vector3 position)
    {
        var box = Make<ToyBox>(Constants.TOY_BOX, position);
        box.Initialize(data);
        return box;
    }

    public DragonRocket GetNewDragonRocket(int colorId, Vector3 position)
    {
        var rocket = Make<DragonRocket>(Constants.DRAGON_ROCKET, position);
        rocket.Initialize(colorId);
        return rocket;
    }

    public IceBomb GetNewIceBomb(int hp, int moveDelay, Vector3 position)
    {
        var bomb = Make<IceBomb>(Constants.ICE_BOMB, position);
        bomb.Initialize(hp, moveDelay);
        return bomb;
    }

    public HeartBox GetNewHeartBox(int hp, Vector3 position)
    {
        var box = Make<HeartBox>(Constants.HEART_BOX, position);
        box.Initialize(hp);
        return box;
    }

    public Pumpkin GetNewPumpkin(CellData data)
    {
        // The pumpkin isn't set into a cell itself: CreatePumpkin adds it as an ability to the
        // chips that hold its places.
        var pumpkin = ContentAssistant.main.GetItem<Pumpkin>(Constants.PUMPKIN_CHIP);
        pumpkin.Name = Constants.PUMPKIN_CHIP;
        pumpkin.Initialize(data);
        return pumpkin;
    }

    public ColoredItem GetNewColoredItem(CellData data)
    {
        var item = Make<ColoredItem>(Constants.COLORED_ITEM, null);
        item.Initialize(data);
        return item;
    }

    public RiddleBox GetRiddleBox(CellData data)
    {
        var box = Make<RiddleBox>(Constants.RIDDLE_BOX, null);
        box.Initialize(data);
        return box;
    }

    public Chip GetNewEmptyChip(int x, int y, Vector3 position) => Finish(Make(Constants.EMPTY_CHIP, position), x, y);

    /// <summary>A piece for a goal, with the goal's picture.</summary>
    public Chip GetNewDebris(int id, int x, int y, Vector3 position)
    {
        var chip = Make("DebrisChip", position);
        // The sprite is looked for among inactive parts too. Without a sprite or task settings the
        // template's own picture stays.
        if (chip.artRoot!.Find<SpriteView>(inactive: true) is { } art &&
            ResourceManager.GetTaskSettings() is { } tasks)
            art.Sprite = tasks.GetIconByID(id);
        chip.id = id;
        return Finish(chip, x, y);
    }

    /// <param name="x">Column.</param>
    /// <param name="y">Row.</param>
    /// <param name="position">Where it is made.</param>
    /// <param name="fm">Free moves in it.</param>
    /// <param name="lockPow">Power of its lock.</param>
    /// <param name="shellPow">Power of its shell.</param>
    /// <param name="setSlot">Whether it goes into the cell.</param>
    public Chip GetNewCap(int x, int y, Vector3 position, int fm, int lockPow, int shellPow, bool setSlot)
    {
        var chip = Make(Constants.CAP, position);
        var cap = chip.Host.Get<Cap>()!;
        cap.MovesCount = fm;
        // The cap has its free moves and is through Finish, with cell, shell and lock, by the time
        // Initialize runs.
        Finish(chip, x, y, lockPow, shellPow, setSlot);
        cap.Initialize();
        return chip;
    }

    /// <summary>
    /// The colour is part of the template name: id 3 picks the LIZARD name followed by 3.
    /// </summary>
    public Chip GetNewLizard(int x, int y, Vector3 position, int id) => Finish(Make(Constants.LIZARD + id, position), x, y);

    public Chip GetNewStoneGolem(int x, int y, Vector3 position) => Finish(Make("StoneGolem11", position), x, y);

    public Ground GetNewGround(int x, int y, Vector3 position)
    {
        var chip = Make(Constants.GROUND, position);
        chip.Transform.SetParent(GetSlot(x, y)!.Transform, keepWorld: true);
        Finish(chip, x, y);
        var ground = chip.Host.Get<Ground>()!;
        ground.Initialize();
        return ground;
    }

    public Chip GetNewSwapRocket(int x, int y, Vector3 position) => Finish(Make(Constants.SWAPROCKET, position), x, y);

    /// <summary>
    /// Mind the order: shellPow stands before lockPow here, unlike in the other methods. Both are
    /// int, so a mix-up still compiles.
    /// </summary>
    public Chip GetNewRainbow(int x, int y, Vector3 position, bool dontSet, int shellPow, int lockPow) =>
        Finish(Make("Rainbow", position), x, y, lockPow, shellPow, !dontSet);

    /// <summary>A bomb that lies in no cell yet.</summary>
    public Chip GetNewBombByRadius(Vector3 position, int radius)
    {
        // A radius out of range is logged but still gives a bomb, as BombName clamps it: -1
        // becomes 0.
        if (radius is < 0 or > Constants.BOMB_MAX_RADIUS) Log.Warning($"Invalid bomb radius: {radius}", this);
        var chip = Loose(Make(BombName(radius), position));
        chip.Host.Get<Bomb>()!.SetIdleAnimation(true);
        return chip;
    }

    public Chip GetNewBombByRadius(int x, int y, Vector3 position, int radius, int lockPow, int shellPow)
    {
        if (radius is < 0 or > Constants.BOMB_MAX_RADIUS) Log.Error($"Invalid bomb radius: {radius}", this);
        var chip = Finish(Make(BombName(radius), position), x, y, lockPow, shellPow);
        // Ice or a lock switches the idle animation off. A flipped lock has a negative power,
        // hence the test against 0.
        if (lockPow != 0 || shellPow > 0) chip.Host.Get<Bomb>()!.SetIdleAnimation(false);
        return chip;
    }

    /// <summary>Puts a bomb in the place of the cell's chip.</summary>
    public Chip AddPowerup(int x, int y, int radius, int lockPow, int shellPow)
    {
        var slot = GetSlot(x, y)!;
        // A chip that is already being destroyed is left alone. On the first laying the cell is
        // bare and there is nothing to hide.
        if (slot.GetChip() is { destroing: false } chip) chip.HideChip();
        return GetNewBombByRadius(x, y, slot.Transform.Position, radius, lockPow, shellPow);
    }

    public Block GetNewBlock(int x, int y, int lvl, bool stone)
    {
        var block = Place<Block>(stone ? Constants.STONE : "Block", x, y, out var slot);
        block.slot = slot;
        // The level and field.blocks are set together, since HasBlock reads the map to tell
        // whether something lies here. Initialize runs once cell and level are known.
        block.level = field.blocks[x, y] = lvl;
        block.Initialize();
        slot.SetBlock(block);
        return block;
    }

    /// <param name="x">Column.</param>
    /// <param name="y">Row.</param>
    /// <param name="position">Where it is made.</param>
    /// <param name="lockPow">Negative for a flipped one; from 10 on, a web of that power less 9.</param>
    public Lock GetNewLock(int x, int y, Vector3 position, int lockPow)
    {
        var slot = GetSlot(x, y)!;
        var web = lockPow >= 10;
        // A lockPow of 12 gives a web of power 3, and 10 one of power 1. Below 10 the sign tells
        // the side: -2 gives a flipped lock of power 2. A 0 would come out flipped with power 0;
        // Finish never passes one on.
        if (web) lockPow -= 9;
        var template = web ? Constants.WEB_LOCK : Constants.LOCK;
        var chipLock = ContentAssistant.main.GetItem<Lock>(template);
        chipLock.Name = $"{template}_{x}x{y}";
        chipLock.Transform.SetParent(slot.Transform, keepWorld: true);
        chipLock.Transform.Position = position;
        chipLock.slot = slot;
        chipLock.power = Math.Abs(lockPow);
        chipLock.isLockFlipped = lockPow < 1;
        slot.SetLock(chipLock);
        chipLock.Initialize();
        return chipLock;
    }

    /// <summary>Shows a hint on the cell; none when there is one already.</summary>
    public EmoteAbility? GetNewEmote(Slot slot)
    {
        // A caller gets null here, not the hint that is already there.
        if (slot.GetAbility<EmoteAbility>() != null) return null;
        var emote = ContentAssistant.main.GetItem<EmoteAbility>("EmoteAbility");
        emote.slot = slot;
        emote.Initialize();
        slot.AddAbility(emote, true);
        return emote;
    }

    /// <summary>The next chip of the level, for its birthplace; none for a kind that isn't made here.</summary>
    public Chip? GetNewRandomChip(int x, int y, Vector3 position)
    {
        var id = ChipSet.GetRandomChipId();
        // Once the level's logic is complete, a drawn colour is drawn anew from the range of
        // colours instead of through ChipSet. Other kinds stay as they were drawn.
        if (id < DynChipsetForRound.Colors && SessionAssistant.logic is { IsComplete: true }) id = Rand.Int(0, DynChipsetForRound.Colors);
        // The methods called in this switch put the chip into the cell themselves, so each case
        // returns at once.
        switch ((ChipType)id)
        {
            case >= ChipType.ChipRed and <= ChipType.ChipCyan or ChipType.Water: return GetNewSimpleChip(x, y, position, id, 0, 0, false);
            case ChipType.Pebble: return GetNewPebble(x, y, position, 0, 0, true);
            case ChipType.Lamp: return GetNewLamp(x, y, position, 0);
            case ChipType.Firework:
                // One of a colour that doesn't drop could never be matched.
                return GetNewFirework(x, y, position, id, ChipSet.GetRandomSimpleChipId(), 0, 0);
            case ChipType.ChipPendant: return GetNewPendant(x, y, position, 0);
        }

        // These methods place nothing, so the cell gets its chip after the switch. The ice bomb
        // takes fixed values, 2 hp and a delay of 3, where one laid with the level reads them from
        // its cell.
        Chip? chip = (ChipType)id switch
        {
            ChipType.IceMushroom => GetNewIceMushroom(position),
            ChipType.IceChestnut => GetNewIceChestnut(null, position),
            ChipType.SantaHat => GetNewSantaHat(position),
            ChipType.Snowflake => GetNewSnowflake(position),
            ChipType.DragonRocket => GetNewDragonRocket(ChipSet.GetRandomSimpleChipId(), position),
            ChipType.IceBomb => GetNewIceBomb(2, 3, position),
            _ => null,
        };
        if (chip is not null) GetSlot(x, y)!.SetChip(chip);
        return chip;
    }

    static string BombName(int radius) => Constants.BombNames[Math.Clamp(radius, 0, Constants.BOMB_MAX_RADIUS)];

    static Chip Make(string template, Vector3 position) => Make<Chip>(template, position);

    static T Make<T>(string template, Vector3? position) where T : Chip =>
        position is { } at ? ContentAssistant.main.GetItem<T>(template, at) : ContentAssistant.main.GetItem<T>(template);

    /// <summary>What is still on its way to a cell ends with the board.</summary>
    Chip Loose(Chip chip)
    {
        // Without a slot folder the chip keeps the parent it has.
        if (slotFolder != null) chip.Transform.SetParent(slotFolder.Transform, keepWorld: true);
        return chip;
    }

    Chip Finish(Chip chip, int x, int y, int lockPow = 0, int shellPow = 0, bool place = true, int? shellColor = null)
    {
        // The chip is placed first, then gets its shell, then the lock. Negative shell power adds
        // nothing, while negative lock power means a flipped lock: lockPow -2 with shellPow 1
        // gives ice of power 1 and a flipped lock of power 2.
        if (place) GetSlot(x, y)!.SetChip(chip);
        else if (chip.parentSlot == null) Loose(chip);
        if (shellPow > 0)
        {
            var shell = ContentAssistant.main.GetItem<Shell>("Ice");
            if (shellColor is { } color) shell.tileColorId = color;
            shell.SetPower(shellPow);
            chip.SetShell(shell);
        }

        // The lock hangs on the cell, not on the chip, so the cell must exist even when the chip
        // isn't placed.
        if (lockPow != 0) GetNewLock(x, y, GetSlot(x, y)!.Transform.Position, lockPow);
        return chip;
    }
}
