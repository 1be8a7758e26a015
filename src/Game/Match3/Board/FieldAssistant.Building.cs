/*
 * Builds the board in one run of steps from CreateField, after RemoveField has cleared the
 * previous one. Most steps walk the same cells in the same order, copy the level's numbers into
 * field and hang matching objects under the slots that GenerateSlots made first. The steps for
 * covers compete through field.blocks: whoever writes 1 or more there first keeps the cell, so the
 * order of the calls decides what wins. Bad level data is logged through Skip and left out, and
 * building goes on.
 */
using Brivik.GameCore;
using Match3Level;

namespace Match3Engine;

/// <summary>Turns the description of a level into a board, and takes it down again.</summary>
public partial class FieldAssistant
{
    /// <summary>Draws the ground and the frame of the board.</summary>
    public SlotRenderer? slotRenderer;

    /// <summary>
    /// Set by CreateField before the first step. Cells, Cell and Skip read it, so a step can't run
    /// on its own before that.
    /// </summary>
    internal FieldData fieldData = null!;

    /// <summary>Builds the board. What a level asks for against the rules is left out and logged.</summary>
    public virtual void CreateField(Field f, FieldData fd)
    {
        RemoveField();
        field = f;
        fieldData = fd;
        SessionAssistant.Reset();
        GenerateSlots();
        // Has to come before every step that places covers, or a nugget, flowerbed or obstacle
        // could take a cell that the large block needs.
        ClaimBigRocks();
        GenerateWater();
        GenerateGrass();
        GenerateTreasureMaps();
        GenerateNuggets();
        GenerateFlowerbeds();
        GenerateObstacles();
        GenerateWalls();
        GenerateTransporters();
        GenerateGround();
        GeneratePortals();
        GenerateChips();
        GenerateLizards();
        GenerateHoney();
        GenerateCollectors();
        GenerateBlocks();
        // Last, so that the session is switched on only when the board is complete.
        SessionAssistant.main.Enabled = true;
    }

    /// <summary>Everything on the board goes at the end of the frame.</summary>
    public virtual void RemoveField()
    {
        // The old folder lives on until the end of the frame. Dropping the reference here lets
        // GenerateSlots make a new one at once, and the lists are emptied so that no step meets
        // slots or chips of the old board.
        Destroy(slotFolder);
        slotFolder = null;
        if (slotRenderer != null) slotRenderer.Clear();
        slotList.Clear();
        allOther.Clear();
        allSlotGenerators.Clear();
        allSlotGravities.Clear();
        allSlotsForChip.Clear();
        allTransporters.Clear();
        allGrounds.Clear();
        allWaters.Clear();
        allSlots.Clear();
        allChips.Clear();
    }

    /// <summary>Takes the cells apart at once.</summary>
    public virtual void RemoveFieldImmediate() => DestroyNow(slotFolder);

    protected virtual void GenerateSlots()
    {
        slotFolder = new SceneObject("Slots", Transform);
        slots = new Slot?[field.width, field.height];
        foreach (var (x, y, cell) in Cells())
        {
            // Water and gaps get a slot too, though no ordinary cell exists there. Later steps
            // rely on this when they place water and obstacles without asking whether there is a
            // slot.
            field.slots[x, y] = cell.exists || cell.isWater || cell.isPassable;
            if (field.slots[x, y]) MakeSlot(x, y, cell.birth);
        }

        if (slotRenderer != null)
        {
            slotRenderer.Rebuild(slotList, field.width, field.height);
            slotRenderer.SetAlpha(1);
        }

        // A second pass, so that each slot is initialised when all the others are already in
        // slots.
        foreach (var slot in allSlots) slot.Initialize();
    }

    protected virtual void GenerateWater()
    {
        foreach (var (x, y, cell) in Cells())
        {
            field.water[x, y] = cell.isWater;
            if (!cell.isWater) continue;
            var water = Place<Water>(Constants.WATER, x, y, out var slot);
            water.slot = slot;
            water.ford.SetActive(cell.isPassable);
            slot.SetWater(water);
            allWaters.Add(water);
        }

        // Runs after the loop so that all water is in its slots before any of it is initialised.
        foreach (var water in allWaters) water.Initialize();
    }

    protected virtual void GenerateGrass()
    {
        foreach (var (x, y, cell) in Cells())
        {
            field.grasses[x, y] = cell.grass;
            // The number is recorded above even where no grass is made, as on a cell without a
            // slot.
            if (cell.grass <= 0 || !field.slots[x, y]) continue;
            var grass = Place<Grass>(Constants.GRASS, x, y, out var slot);
            grass.slot = slot;
            grass.level = cell.grass;
            slot.SetGrass(grass);
            grass.Initialize();
        }
    }

    /// <summary>Nothing else that takes hits can lie under a rock of several cells.</summary>
    void ClaimBigRocks()
    {
        // Runs right and down from the described cell, cut off at the edges of the board. A rock
        // of 2 by 2 at x 2, y 5 claims x 2 and 3 on rows 5 and 4. The loop writes without asking,
        // since nothing has claimed a cell yet.
        foreach (var (left, top, rock) in Cells())
            if (rock.tile == (int)Constants.ChipType.MultiSlotBlock)
                for (var x = left; x < Math.Min(left + rock.width, field.width); x++)
                    for (var y = top; y > Math.Max(top - rock.height, -1); y--)
                        field.blocks[x, y] = rock.boxLevel;
    }

    protected virtual void GenerateNuggets()
    {
        foreach (var (x, y, cell) in Cells())
        {
            // Slime beats a nugget: the level becomes 0, and the nugget is dropped without a log
            // entry. GenerateHoney uses that cell later.
            var level = cell.slime >= 1 ? 0 : cell.nugget;
            if (level > 0 && ClaimBlock(x, y, level, "GenerateBottles"))
                PlaceBlock(Place<Nugget>(Constants.BERRIES_BUSH, x, y, out var slot), slot, level);
        }
    }

    protected virtual void GenerateFlowerbeds()
    {
        foreach (var (x, y, cell) in Cells())
        {
            if (!cell.isGemBox) continue;
            // Negative tiles count as 0, so −1 gives Flowerbed00 and 3 gives Flowerbed03.
            var template = $"Flowerbed0{Math.Max(0, cell.tile)}";
            // Asked before the cell is claimed; otherwise GetItem would put a placeholder there
            // and the cell would be lost to other covers.
            if (!Templates.Has(template))
            {
                Skip(x, y, $"there is no {template}");
                continue;
            }

            if (!ClaimBlock(x, y, 1, "GenerateFlowerbeds")) continue;
            var flowerbed = Place<Flowerbed>(template, x, y, out var slot);
            flowerbed.id = Math.Max(0, cell.tile);
            // The level comes from the template. The 1 claimed in field.blocks only marks the cell
            // as taken and is not updated here.
            PlaceBlock(flowerbed, slot, flowerbed.level);
        }
    }

    /// <summary>No step of the game's own boards; one that wants wells calls it.</summary>
    protected internal virtual void GenerateWells()
    {
        foreach (var (x, y, cell) in Cells())
        {
            if (!cell.isWell || !ClaimBlock(x, y, 1, "GenerateWells")) continue;
            // The chip goes only after the claim has succeeded, so a cell that is already covered
            // keeps its chip.
            GetChip(x, y)?.HideChip();
            var well = Place<Well>(Constants.WELL, x, y, out var slot);
            well.id = Math.Max(0, cell.tile);
            PlaceBlock(well, slot, well.level);
        }
    }

    /// <summary>On cells that hold no chips: water, and gaps that chips fall through.</summary>
    protected virtual void GenerateObstacles()
    {
        foreach (var (x, y, cell) in Cells())
        {
            // Goes on with water of any sort, and with passable cells that don't exist. A passable
            // cell that exists is an ordinary one and gets no obstacle.
            if (!cell.isWater && (!cell.isPassable || cell.exists)) continue;
            if (field.blocks[x, y] >= 1)
            {
                // A covered gap is passed over quietly; only covered water is logged as bad data.
                if (cell.isWater) SkipCovered(x, y, "GenerateObstacles");
                continue;
            }

            getNewObstacle(GetSlot(x, y)!, cell.isPassable);
        }
    }

    /// <summary>No chip stays in that cell any more; through a passable one they still fall.</summary>
    public void getNewObstacle(Slot slot, bool passable = false)
    {
        // Claims the cell without looking at what is there, so the caller has to check
        // field.blocks first, as GenerateObstacles does.
        field.blocks[slot.x, slot.y] = 1;
        var obstacle = Place<Obstacle>(Constants.OBSTACLE, slot.x, slot.y, out _);
        obstacle.slot = slot;
        slot.passable = passable;
        // A passable slot keeps its gravity, which chips need to fall through it.
        if (!passable) slot.gravity = false;
        slot.SetObstacle(obstacle);
        obstacle.Initialize();
    }

    protected virtual void GenerateGround()
    {
        foreach (var (x, y, cell) in Cells())
        {
            // A stone on the same cell wins: the ground is left out, and GenerateBlocks builds the
            // stone later.
            if (string.IsNullOrEmpty(cell.ground) || !string.IsNullOrEmpty(cell.stone) || !field.slots[x, y]) continue;
            var ground = Place<Ground>(Constants.GROUND, x, y, out var slot);
            ground.Name = $"Ground_{x}_{y}";
            // The ground takes the slot's place for a chip, using the Chip component on its own
            // object.
            slot.SetChip(ground.Host.Get<Chip>());
            Fill(ground, cell, x, y);
            allGrounds.Add(ground);
        }

        foreach (var ground in allGrounds) ground.Initialize();
    }

    /// <summary>Two portals with opposite numbers lead into each other.</summary>
    protected virtual void GeneratePortals()
    {
        var portals = new List<Portal>();
        foreach (var (x, y, cell) in Cells())
        {
            field.portals[x, y] = cell.portal;
            if (cell.portal == 0 || !field.slots[x, y]) continue;
            var portal = Place<Portal>(Constants.PORTAL, x, y, out var slot);
            portal.slot = slot;
            portal.id = cell.portal;
            slot.SetPortal(portal);
            portals.Add(portal);
        }

        // Pairs by number, for example 3 with −3, which is why 0 means no portal. All portals must
        // be in the list first, as a partner may lie in a later column. One without a partner is
        // still initialised, but gets no connection here.
        foreach (var portal in portals)
        {
            if (portals.Find(p => p.id == -portal.id) is not { } other) continue;
            portal.Connected = other;
            other.Connected = portal;
        }

        foreach (var portal in portals) portal.Initialize();
    }

    protected virtual void GenerateLizards()
    {
        foreach (var (x, y, cell) in Cells())
        {
            field.lizard[x, y] = cell.lizardBirth;
            if (!cell.lizardBirth || !field.slots[x, y]) continue;
            // A missing colour and a number outside the known ones are both logged. 11 makes a
            // golem hole, −1 to 5 a lizard hole, and 6, for example, is skipped.
            if (cell.lizardColor is not { } color) Skip(x, y, "a climber hole without a colour");
            else if (color == (int)Constants.ChipType.StoneGolem) MakeGolemHole(x, y, cell.lizardExtBirth);
            else if (color is >= -1 and <= (int)Constants.ChipType.ChipCyan) MakeLizardHole(x, y, color, cell.lizardExtBirth);
            else Skip(x, y, $"a climber hole of colour {color}");
        }
    }

    protected virtual void GenerateHoney()
    {
        foreach (var (x, y, cell) in Cells())
        {
            if (cell.slime <= 0 || GetSlot(x, y) is not { } slot) continue;
            var honey = ContentAssistant.main.GetItem<HoneyAbility>(Constants.HONEY_ABILITY);
            honey.Initialize();
            slot.AddAbility(honey, true);
            // Called after each cell, so at that moment honey further along the walk is not there
            // yet.
            HoneyExtension.UpdateNearHoney(slot, false);
        }
    }

    protected virtual void GenerateCollectors()
    {
        foreach (var (x, y, cell) in Cells())
        {
            field.collectors[x, y] = cell.collector ? 1 : 0;
            if (!cell.collector || !field.slots[x, y]) continue;
            var collector = Place<Collector>(Constants.COLLECTOR, x, y, out var slot);
            // Place has put it on the slot; it moves one cell down, below the slot it serves, but
            // stays that slot's child.
            collector.Transform.Position = slot.Transform.Position - new Vector3(0, slotOffset, 0);
            collector.slot = slot;
            slot.SetCollector(collector);
            collector.Initialize();
        }
    }

    /// <summary>Columns from the left, each from the bottom.</summary>
    protected IEnumerable<(int X, int Y, CellData Cell)> Cells()
    {
        // This order settles ties between covers of one step. Rows are turned over in Cell: with a
        // height of 9, y 0 reads row 8 of the level and y 8 reads row 0.
        for (var x = 0; x < field.width; x++)
            for (var y = 0; y < field.height; y++)
                yield return (x, y, Cell(x, y));
    }

    /// <summary>The level counts its rows from the top.</summary>
    protected CellData Cell(int x, int y) => fieldData.GetCell(x, field.height - 1 - y);

    /// <summary>Makes something on a cell and below its object.</summary>
    protected T Place<T>(string template, int x, int y, out Slot slot) where T : Component
    {
        // The cell must have a slot, so callers test field.slots first or know it from the kind of
        // cell; without one the next line throws.
        slot = GetSlot(x, y)!;
        var item = ContentAssistant.main.GetItem<T>(template, slot.Transform.Position);
        item.Name = $"{template}_{x}x{y}";
        item.Transform.SetParent(slot.Transform, keepWorld: true);
        return item;
    }

    /// <summary>One place in the level leaves something out.</summary>
    internal void Skip(int x, int y, string what) =>
        Log.Error($"level {fieldData.LevelId}, cell {x},{y}: {what}, skipped", this);

    void SkipCovered(int x, int y, string step) =>
        Skip(x, y, $"[FieldAssistant.{step}] Bad field data: block already exist!");

    /// <summary>Middle of a cell; between two cells for halves.</summary>
    Vector3 PlaceOf(float x, float y) =>
        new(slotOffset * (x - (field.width - 1) / 2f), slotOffset * (y - (field.height - 1) / 2f), 0);

    void MakeSlot(int x, int y, bool birth)
    {
        slotList.Add(new int2(x, y));
        // PlaceOf centres the board on the origin: with a width of 9, x 0 lies 4 cells to the left
        // and x 4 in the middle; with a width of 8, x 3 lies half a cell to the left.
        var slot = ContentAssistant.main.GetItem<Slot>(Constants.EMPTY_SLOT, PlaceOf(x, y));
        slot.Name = $"Slot_{x}x{y}";
        slot.Transform.SetParent(slotFolder!.Transform, keepWorld: true);
        slot.x = x;
        slot.y = y;
        slot.HideSelection();
        slots[x, y] = slot;
        allSlots.Add(slot);
        field.gSlots[x, y] = birth;
        // Elsewhere the generator that came with the template is removed, so that no chips are
        // born in that cell.
        if (birth && slot.slotGenerator != null) slot.slotGenerator.auto = true;
        else if (!birth) Destroy(slot.slotGenerator);
    }

    /// <summary>A cell has one cover: the first one that asks.</summary>
    bool ClaimBlock(int x, int y, int level, string step)
    {
        if (field.blocks[x, y] >= 1)
        {
            SkipCovered(x, y, step);
            return false;
        }

        // The level is written even where there is no slot; the result is then false and nothing
        // is built, without a log entry.
        field.blocks[x, y] = level;
        return field.slots[x, y];
    }

    static void PlaceBlock(Block block, Slot slot, int level)
    {
        // Slot and level are set before Initialize, so that it can rely on them. field.blocks is
        // left to the caller.
        block.slot = slot;
        block.level = level;
        slot.SetBlock(block);
        block.Initialize();
    }

    void Fill(Ground ground, CellData cell, int x, int y)
    {
        var text = cell.ground!;
        if (Ground.DiamondsIn(text) is > 0 and var diamonds) ground.SetDiamonds(diamonds);
        // The longer word is tested first, because DOUBLE_STONES contains STONES and would
        // otherwise get a lock of power 1.
        if (text.Contains("DOUBLE_STONES")) ground.SetStoneLockPower(2);
        else if (text.Contains("STONES")) ground.SetStoneLockPower(1);
        // These texts must match exactly, unlike the stones above. With any other text bombPower
        // is ignored.
        if (text is not ("GROUND_WITH_FIRECRACKER" or "GROUND_WITH_BOMB" or "GROUND_WITH_DYNAMITE" or "GROUND_WITH_NUKE"
            or "GROUND_WITH_LIGHTNING"))
            return;
        if (cell.bombPower is >= 1 and <= Constants.BOMB_MAX_RADIUS + 1) ground.SetBombs(cell.bombPower);
        else Skip(x, y, $"a bomb of power {cell.bombPower} in the ground");
    }

    void MakeLizardHole(int x, int y, int color, bool plus)
    {
        var hole = Place<LizardHole>(Constants.LIZARD_HOLE, x, y, out var slot);
        hole.slot = slot;
        // May be −1, which GenerateLizards lets through beside the six colours.
        hole.color = color;
        hole.plus = plus;
        hole.Initialize();
    }

    void MakeGolemHole(int x, int y, bool plus)
    {
        var hole = Place<StoneGolemHole>("StoneGolemHole", x, y, out var slot);
        hole.slot = slot;
        hole.color = (int)Constants.ChipType.StoneGolem;
        hole.plus = plus;
        hole.Initialize();
    }
}
