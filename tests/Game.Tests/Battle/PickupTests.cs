/*
 * Checks what battle drops do between falling and being gathered or lost: coins, souls, event
 * coins, accessories, potions and food. xUnit builds a new instance for each test, so each one
 * starts with its own Sparring ring, and Dispose then fails the test if the game recorded a fault.
 * A test typically drops something through Mode, advances the world with Step, Run or Until, and
 * reads totals from Mode or the hero. Offer brings a pickup to the hero, while Away is where
 * things are dropped to keep them out of reach. Gathered amounts are held by Mode first and reach
 * the player's stock through SaveBonusPlayer.
 */
using Tavro.DevTools;
using Tavro.Stat;

namespace Tavro.Tests;

public sealed class PickupTests : IDisposable
{
    static readonly Vector2 three = new(3, 3.5f);

    readonly Sparring ring = new(new SamplePlayer(Level: 1));

    public void Dispose()
    {
        // Runs after each test, so a fault in the game fails even a test whose own assertions
        // passed.
        Assert.Empty(ring.Game.Faults);
        ring.Dispose();
    }

    SparringMode Mode => ring.Mode;
    Vector3 Away => new(5, 1, 0);

    /// <summary>
    /// Reads the values in list order, which lets tests compare both the split and its order.
    /// </summary>
    List<int> Coins => Mode.listCoinInGame.ConvertAll(static coin => coin.Get<CoinInGame>()!.valueCoin);

    /// <summary>Keeps it at the hero's chest.</summary>
    void Offer(Pickup pickup, double seconds)
    {
        // Seconds become frames at 60 a second, so .4 gives at most 24 steps. The loop ends early
        // once the pickup is inactive, so a taken one is not moved again after its object has been
        // switched off.
        for (var frame = 0; frame < seconds * 60 && pickup.Object.Active; frame++)
        {
            // The position is set again before each step because the pickup's own motion, or the
            // hero's, would otherwise part them.
            pickup.Position = ring.Hero.Position + new Vector3(0, 1, -8);
            ring.World.Step();
        }
    }

    /// <summary>Every hero doubles what is dropped, and finds one gold at least.</summary>
    [Theory]
    [InlineData(5, 0, new[] { 3, 3, 3, 1 }), InlineData(6, 0, new[] { 4, 4, 4 }), InlineData(1, 0, new[] { 1, 1 })]
    [InlineData(25, 75, new[] { 16, 16, 16, 2 }), InlineData(25, 76, new[] { 50 }), InlineData(0, 0, new[] { 1 })]
    public void Gold_is_split_into_coins_without_loss(int gold, int lying, int[] coins)
    {
        // The number of coins already lying decides the split. 25 gold doubles to 50: with 75
        // lying it becomes 16, 16, 16 and a remainder of 2, with 76 it becomes a single coin of
        // 50. Small sums follow the same pattern, as 5 doubles to 10 and falls as 3, 3, 3, 1.
        CoinInGame.count = lying;
        Mode.DropGold(gold, three, Away);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void A_coin_pays_once_after_its_lock_also_to_a_hero_who_stood_on_it_all_along()
    {
        // A coin spawned directly keeps its value of 7; the doubling belongs to DropGold.
        Mode.SpawnCoinInMap(7, ring.Hero.Position);
        var coin = Mode.listCoinInGame[0].Get<CoinInGame>()!;
        // These 24 frames fall within the lock, so touching the coin pays nothing yet. The second
        // Offer continues the same contact without the hero ever stepping off.
        Offer(coin, .4);
        Assert.Equal(0, Mode.goldEndGame);
        Offer(coin, 2);
        Assert.Equal((7, 0, 0), (Mode.goldEndGame, CoinInGame.count, Mode.listCoinInGame.Count));
    }

    [Fact]
    public void A_coin_heals_whoever_wears_something_for_that()
    {
        ring.Hero.statPlayer.addHealthGold.AddBonus(new Bonus(0, 2));
        ring.Hero.stat.health.Hp = 10;
        Mode.SpawnCoinInMap(7, ring.Hero.Position);
        Offer(Mode.listCoinInGame[0].Get<CoinInGame>()!, 2);
        // Each gold heals by the bonus of 2, so a coin of 7 lifts health from 10 to 10 + 7 * 2 =
        // 24.
        Assert.Equal(24, ring.Hero.stat.health.Hp);
    }

    [Fact]
    public void Coins_that_are_taken_together_show_one_sum()
    {
        Mode.DropGold(5, three, Away);
        // Two seconds let the locks run out, so that the coins can be taken in the same moment
        // once they are moved.
        ring.World.Run(2);
        foreach (var coin in Mode.listCoinInGame) coin.Position = ring.Hero.Position + new Vector3(0, .3f, -8);
        ring.World.Step(2);
        // 5 gold doubles to 10 and lies in several coins, so separate texts would read +3 or +1.
        // Texts that are empty are left out of the comparison.
        Assert.Equal(["+10"], ring.World.Scene.GetAll<PopText>().Select(static text => text.Text).Where(static text => text != ""));
    }

    [Fact]
    public void Coins_that_are_taken_one_after_the_other_sound_higher_and_higher()
    {
        var level = new short[SoundMixer.Rate / 10];
        // A constant level of about half the full scale makes the length measurable: samples above
        // .3 are counted for as long as the clip sounds.
        level.AsSpan().Fill(short.MaxValue / 2);
        var ding = new SoundClip("ding", .1, () => new SoundData(level, 1, SoundMixer.Rate));
        for (var i = 0; i < 4; i++) Mode.SpawnCoinInMap(1, Away);
        ring.World.Run(2);
        // What is higher is over sooner.
        int[] lengths = [.. Mode.listCoinInGame.ToList().Select(coin => LengthOf(coin.Get<CoinInGame>()!))];
        // Without this a silent last coin would pass the next check, as any positive length
        // exceeds 0 * 1.05.
        Assert.True(lengths[^1] > 0);
        Assert.All(lengths.Zip(lengths.Skip(1)), static pair => Assert.True(pair.First > pair.Second * 1.05));

        int LengthOf(CoinInGame coin)
        {
            coin.audioCoin = ding;
            coin.Position = ring.Hero.Position + new Vector3(0, .3f, -8);
            // The buffer is sized for one world step, so mixing once after each Step keeps sound
            // and game time together.
            var (length, heard) = (0, new float[SoundMixer.Rate / Clock.StepsPerSecond * 2]);
            for (var frame = 0; frame < 12; frame++)
            {
                ring.World.Step();
                SoundMixer.Current.Mix(heard);
                length += heard.Count(static sample => sample > .3f);
            }
            return length;
        }
    }

    [Fact]
    public void Coins_stay_within_the_gates_and_blink_out()
    {
        // Ten drops of 50 gold make 100 each, split into four coins, which gives the 40 counted
        // below. The drop point at x = 12 lies beyond the range the coins must end up in, so they
        // have to be held back.
        for (var i = 0; i < 10; i++) Mode.DropGold(50, three, new Vector3(12, 1, 0));
        Mode.ThrowEventCoin(Away, 2);
        ring.World.Run(7);
        // The two event coins are not part of this count.
        Assert.Equal(40, CoinInGame.count);
        Assert.All(Mode.listCoinInGame, static coin => Assert.InRange(coin.Position.X, 0, 7.8f));
        // The coins go between 7 and 7.5 seconds, and the zero for goldEndGame shows that they
        // vanished without being paid.
        ring.World.Run(.5);
        Assert.Equal((0, 0, 0), (CoinInGame.count, Mode.listCoinInGame.Count, Mode.goldEndGame));
    }

    [Fact]
    public void A_dead_enemy_leaves_experience_and_twice_its_gold()
    {
        var enemy = ring.Spawn(0, x: 5);
        ring.World.Run(.1);
        // Both values are read before the blow, so that the expectation does not depend on what
        // dying does to the enemy.
        var (gold, exp) = (enemy.coin_drop, enemy.Level.ExpCurrent);
        enemy.stat.ReduceHealth(1e7f, enemy.posShowLostHp, false);
        Assert.Equal((2 * gold, exp), (Coins.Sum(), Mode.getEXP));
        Assert.Empty(Mode.listEnemies);
    }

    [Theory]
    [InlineData(1, false, true), InlineData(0, false, false), InlineData(1, true, false)]
    public void A_potion_is_left_by_chance_but_nothing_by_a_boss_who_fights_on(float chance, bool fightsOn, bool isLeft)
    {
        ObjectDataManager.Instance.dataCreatePlayer.rateDropPotion = chance;
        var enemy = ring.Spawn(0, x: 5);
        // A boss with dontCountDie set leaves neither potion nor coins, even at a chance of 1. The
        // other two cases do leave coins, so only the potion depends on the chance.
        enemy.isBoss = enemy.dontCountDie = fightsOn;
        Mode.OnEnemyDie(enemy);
        Assert.Equal((isLeft, fightsOn), (ring.World.Scene.GetInChildren<BonusInGame>() is not null, Coins.Count == 0));
    }

    [Fact]
    public void Souls_and_event_coins_are_gathered()
    {
        Mode.DropSoul(ring.Spawn(0, x: 2));
        Mode.ThrowEventCoin(Away, 1);
        var soul = ring.World.Scene.GetInChildren<SoulInGame>()!;
        // The event coin is gathered first, which gives the soul a second to settle at its
        // hovering height before that is measured.
        Offer(ring.World.Scene.GetInChildren<EventCoinInGame>()!, 1);
        Assert.InRange(soul.Position.Y, 2.5f, 3.5f);
        var hint = soul.Get<TrapHint>()!.label;
        Assert.True(hint.Object.ActiveInTree);
        Offer(soul, 1);
        Assert.Equal((1, 1, 0), (Mode.gemEndGame, Mode.GetValueResourcesCommon(TypeResourcesValue.EventCoin), Mode.goldEndGame));
        Assert.False(soul.Object.Active);
        // The same soul object comes back into use here, so its state must be reset: it is active
        // again, but the hint stays hidden now that a soul has been caught.
        Mode.DropSoul(new Vector3(2, 1, 0));
        ring.World.Step();
        Assert.Equal((true, false), (soul.Object.Active, hint.Object.ActiveInTree));

        var souls = Campaign.Soul;
        Mode.bonusSoul = 2;
        Mode.SaveBonusPlayer();
        // The gain of 3 is the one soul gathered plus the bonus of 2; the soul dropped second was
        // not taken and adds nothing.
        ring.Play($"owns Soul {souls + 3}; owns EventCoin 1");
    }

    /// <summary>
    /// When an enemy is both, the special enemy's 3 applies and not the boss's 5.
    /// </summary>
    [Theory, InlineData(false, false, 1), InlineData(true, false, 5), InlineData(false, true, 3), InlineData(true, true, 3)]
    public void A_boss_and_a_special_enemy_leave_more_event_coins(bool isBoss, bool isSpecial, int coins)
    {
        var enemy = ring.Spawn(0, x: 5);
        (enemy.isBoss, enemy.isSpecial, Mode.rateDropEventCoin) = (isBoss, isSpecial, 2);
        Mode.ThrowEventCoin(enemy);
        Assert.Equal(coins, ring.World.Scene.GetAll<EventCoinInGame>().Count);
    }

    [Fact]
    public void A_soul_that_comes_by_itself_teaches_nobody_to_jump_for_the_next()
    {
        Mode.DropSoul(new Vector3(2, 1, 0));
        var soul = ring.World.Scene.GetInChildren<SoulInGame>()!;
        ring.World.Run(.5);
        soul.FlyTo(ring.Hero);
        ring.World.Step(2);
        Assert.False(soul.Get<TrapHint>()!.label.Object.ActiveInTree);
        ring.World.Run(1);
        // The soul is counted, yet the Caught lesson is not stored, because the soul flew to the
        // hero by FlyTo and the player did nothing to reach it.
        Assert.Equal((1, false), (Mode.gemEndGame, Preferences.HasKey(TrapHint.KeyOf(TrapLesson.Caught))));
    }

    [Fact]
    public void What_nobody_takes_lies_about_for_its_time()
    {
        Mode.DropSoul(Away);
        Mode.CreateAccessory(new Item(TypeResources.Recipes, 5, 1), Away);
        var (soul, item) = (ring.World.Scene.GetInChildren<SoulInGame>()!, ring.World.Scene.GetInChildren<AccessoryInGame>()!);
        Assert.Equal(6.4, ring.Until(() => !soul.Object.Active), .1);
        // Until measures from the moment it is called, so the item lasts about 6.4 + 2.4 = 8.8
        // seconds in all.
        Assert.Equal(2.4, ring.Until(() => !item.Object.Active), .1);
    }

    [Fact]
    public void An_item_is_taken_only_after_it_has_landed_and_members_get_more_materials()
    {
        Mode.CreateAccessory(new Item(TypeResources.Materials, 3, 4), Away);
        var item = ring.World.Scene.GetInChildren<AccessoryInGame>()!;
        // Held at the hero for 12 frames before it has landed, the item must not be taken.
        Offer(item, .2);
        Assert.Empty(Mode.resourceAccessory);
        item.Position = Away;
        ring.Until(() => item.isGround);
        Offer(item, 1);
        Mode.CreateAccessory(new Item(TypeResources.Recipes, 5, 1), ring.Hero.Position + Vector3.UnitY);
        // The variable still refers to the first item, so this relies on the second drop reusing
        // that same object.
        ring.Until(() => item.isGround);
        Offer(item, 1);

        ObjectDataManager.Instance.premiumUserDatas[0].multiplierLootMaterials = 2;
        // The multiplier is set after the pickup and still counts, so it is applied on saving: 4
        // materials become 8, while the recipe stays at 1.
        Mode.SaveBonusPlayer();
        var owned = ResourcesUtil.Instance;
        Assert.Equal((8, 1), (owned.GetCountItemByIdItem(TypeResources.Materials, 3), owned.GetCountItemByIdItem(TypeResources.Recipes, 5)));
    }

    [Fact]
    public void Whatever_a_stage_can_drop_has_a_picture()
    {
        var things = from stage in ObjectDataManager.Instance.accessoriesData.allMapDropData
                     from difficulty in stage.dataDrop
                     from draw in difficulty.dropGroup
                     from thing in draw.reward
                     select thing;
        foreach (var thing in things.DistinctBy(static thing => (thing.type, thing.id)))
        {
            Mode.CreateAccessory(thing, Away);
            var item = ring.World.Scene.GetInChildren<AccessoryInGame>()!;
            Assert.NotNull(item.spriteRender.Image);
            // Despawned at once, so that the next GetInChildren finds the next item and not this
            // one.
            item.Despawn();
        }
    }

    /// <summary>
    /// Materials are tried before recipes: with both chances at 1 a material falls.
    /// </summary>
    [Theory]
    [InlineData(1, 1, TypeResources.Materials), InlineData(0, 1, TypeResources.Recipes), InlineData(0, 0, null)]
    public void Outside_the_campaign_things_drop_by_their_enemys_chances(float material, float recipe, TypeResources? dropped)
    {
        var chances = AccessoriesHelper.GetMonsterDropData(0);
        (chances.materialDrop, chances.recipeDrop) = (material, recipe);
        Mode.DropAccessory(ring.Spawn(0, x: 5));
        Assert.Equal(dropped, ring.World.Scene.GetInChildren<AccessoryInGame>()?.type);
    }

    [Fact]
    public void Luck_finds_the_rare_materials_with_any_enemy()
    {
        // A certain material drop makes each of the 20 enemies leave an item, so Rare measures
        // only which material was drawn.
        AccessoriesHelper.GetMonsterDropData(0).materialDrop = 1;
        int Rare() => Enumerable.Range(0, 20).Count(_ =>
        {
            Mode.DropAccessory(ring.Spawn(0, x: 5));
            var item = ring.World.Scene.GetInChildren<AccessoryInGame>()!;
            item.Despawn();
            return AccessoriesHelper.GetMaterialsData(item.id).Name is "Spider Silk" or "Moon Amber";
        });
        Assert.Equal(0, Rare());
        ((StatPlayerController)ring.Hero.stat).dropRateMaterial.Rate = .98f;
        Assert.InRange(Rare(), 15, 20);
    }

    [Fact]
    public void A_bag_that_an_accessory_brings_falls_between_the_gates()
    {
        var bag = Mode.DropReward();
        Assert.Same(Mode.spriteBonusInGames, bag.spriteRender.Image);
        Assert.InRange(bag.Position.X, -2, 1);
    }

    /// <summary>The table has them in the order health, speed, attack, defence.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3)]
    public void A_potion_works_by_its_own_row(int bonusId)
    {
        // The duration comes from the same table row as the effect, so the test follows changes to
        // the table.
        var (hero, seconds) = (ring.Hero, ObjectDataManager.Instance.listDataPotionInGame[bonusId].duration);
        float Bonus() => bonusId switch { 1 => hero.bonusSpeedAtk, 2 => hero.bonusAttack, _ => hero.bonusDef };
        Offer(Mode.CreateBonus(bonusId, Away), .2);
        Assert.True(Bonus() > 0);
        // The second argument of Until lets the wait run to twice the duration, so an effect that
        // lasts too long shows up as a wrong time.
        Assert.Equal(seconds, ring.Until(() => Bonus() == 0, 2 * seconds), .2);
    }

    /// <summary>One of a fifth: by then it would be eaten for nothing.</summary>
    [Fact]
    public void Food_waits_until_a_hero_needs_it()
    {
        var (potion, health) = (Mode.CreateBonus(0, Away), ring.Hero.stat.health);
        // At 96% health the food is refused. At 50% it is taken, and a fifth more brings health to
        // about 70%, above the 60% asked for.
        health.Hp = .96f * health.GetFinal();
        Offer(potion, .5);
        Assert.False(potion.isTake);
        health.Hp = .5f * health.GetFinal();
        Offer(potion, .1);
        Assert.True(potion.isTake && health.Hp > .6f * health.GetFinal());
    }

    [Theory]
    [InlineData(0), InlineData(1)]
    public void A_dash_over_food_takes_it(int hero)
    {
        using var field = new Sparring(new SamplePlayer(hero, Level: 10));
        var (potion, health) = (field.Mode.CreateBonus(0, Away), field.Hero.stat.health);
        health.Hp = .5f * health.GetFinal();
        field.World.Run(.2);
        field.Hero.FlipPlayer(false);
        Input.Current.Press(Key.L);
        for (var frame = 0; frame < 40; frame++)
        {
            // The food is pinned in the dash's path at x = .2, so the hero must cross it; ending
            // beyond .9 proves that he did not just stop there.
            potion.Position = new Vector3(.2f, .5f, -8);
            field.World.Step();
        }
        Input.Current.Release(Key.L);
        Assert.True(field.Hero.positionX > .9f && health.Hp > .6f * health.GetFinal());
    }

    /// <summary>However it ends: it breaks on the ground, or its time is over.</summary>
    [Theory]
    [InlineData("Pickups/PotionHP", true), InlineData("Traps/Gifts/Health", false)]
    public void Food_blinks_before_it_is_lost(string name, bool isThrown)
    {
        var food = SmartPool.Instance.Spawn(Templates.Current.Get(name), new Vector3(5, .8f, -8)).Get<BonusInGame>()!;
        if (isThrown) food.ThrowBonus();
        else food.ThrowTraps();
        var (blinks, lastSeen) = (new List<double>(), true);
        ring.Until(() =>
        {
            // Each change between visible and invisible is recorded with its time, so one full
            // blink gives two entries.
            if (food.spriteRender.Colour.A > 0 != lastSeen) blinks.Add(ring.World.Clock.GameTime);
            lastSeen = food.spriteRender.Colour.A > 0;
            return food.isTake && food.rigitBody.Kinematic || !food.Object.Active;
        });
        // Counts from the first change to the end, so the warning must begin 1 to 2.5 seconds
        // before the food is lost.
        Assert.InRange(ring.World.Clock.GameTime - blinks[0], 1, 2.5);
        Assert.True(blinks.Count >= 5);
    }

    [Fact]
    public void A_potion_bounces_twice_and_is_lost_the_third_time()
    {
        var potion = Mode.CreateBonus(2, new Vector3(5, 0, 0));
        var (bounces, falling) = (0, false);
        ring.World.Run(.2);
        ring.Until(() =>
        {
            // A bounce is a change from falling to rising between two steps. On the third landing
            // isTake is set instead, so the count stays at 2.
            if (falling && potion.rigitBody.Velocity.Y > 0) bounces++;
            falling = potion.rigitBody.Velocity.Y < 0;
            return potion.isTake;
        }, 6);
        // Offering the lost potion shows that it no longer gives its bonus, although isTake was
        // set without the hero.
        Offer(potion, 2);
        Assert.Equal((2, 0f, false), (bounces, ring.Hero.bonusAttack, potion.Object.Active));
    }
}
