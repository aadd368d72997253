/*
 * Checks the words a defeat gives as its reason, and the toll behind them, which adds up the
 * hero's damage by who dealt it. The tests deal blows of known size through TakeDamageCharacter,
 * or let real enemies attack, and then read mode.toll.Worst or the label on screen. Campaign
 * battles name an enemy and give advice on it; duels weigh potions against the rival's skills and
 * plain attacks. Shares are parts of the health actually lost, so the blows are measured against
 * the hero's full health.
 */
namespace Tavro.Tests;

/// <summary>Whom a defeat blames.</summary>
public sealed class TollTests
{
    /// <summary>Also for whatever it throws, drops or breathes out.</summary>
    [Fact]
    public void Every_enemy_answers_for_what_it_does_to_the_hero()
    {
        // Collects the names instead of stopping at the first, so that one failure lists every
        // enemy concerned.
        var unnamed = new List<string>();
        // Relies on the ids from Thornling to Weaver being consecutive.
        for (var id = Lair.Thornling; id <= Lair.Weaver; id++)
        {
            // A new lair for each kind, so that no damage from the one before is left in the toll.
            using var lair = new Lair();
            lair.Ready(id, 3);
            // Enough health to outlast 12 seconds of attacks; the refill is needed because raising
            // the base is not taken to fill the bar.
            lair.Hero.stat.health.BaseValue = 1e6f;
            lair.Hero.RecoveryFullHP();
            lair.World.Run(12);
            // An enemy passes only if the whole damage is put down to its own id. One that has
            // done no damage leaves Worst empty and is listed too.
            if (lair.Mode.toll.Worst is not { Share: 1 } worst || worst.EnemyId != id) unnamed.Add(ObjectDataManager.Instance.GetEnemyNameById(id));
        }
        Assert.Empty(unnamed);
    }

    /// <summary>His last blow takes no more than is left.</summary>
    [Fact]
    public void A_fallen_hero_reads_who_has_hurt_him_most_and_what_would_have_helped()
    {
        using var battle = new Campaign();
        battle.World.Until(() => battle.Hero.CanHurt);
        // The shares are .3 for the Slinger and .2 + .2 = .4 for the Thornling, which leaves .3
        // for the Archer's last blow. Counted at its full 99 that blow would take nearly all the
        // blame, instead of the Thornling's 40%.
        Strike(Lair.Slinger, .3f, false);
        Strike(Lair.Thornling, .2f, true);
        Strike(Lair.Thornling, .2f, true);
        Strike(Lair.Archer, 99, false);
        const string Told = "Hit you hardest: [FFE9A0]Thornling[-], 40% of all damage.\nIts red sign comes first. Dash, and it misses.";
        battle.Game.Play("wait lbCulprit");
        Assert.Equal(Told, battle.Mode.controlUI.controlUIContinue.culprit.lbCulprit.Text);
        // Turning the offer down leads to the result, which has a label of its own and must say
        // the same.
        battle.Game.Play("click Revive/cancel; run 1; wait lbCulprit");
        Assert.Equal(Told, battle.Mode.controlUI.controlUIWinLose!.culprit.lbCulprit.Text);

        void Strike(int enemy, float share, bool isHard) => battle.Hero.TakeDamageCharacter(new DamageAttack
        {
            characterController = ObjectDataManager.Instance.GetEnemy(enemy),
            damage = share * battle.Hero.stat.health.GetFinal(),
            isHard = isHard,
            isSkill = true,
        });
    }

    /// <summary>
    /// Nobody can fell a boss first, nor the last enemy, nor run up to a bat, nor strike an archer from behind who shoots from the other end.
    /// </summary>
    [Theory]
    [InlineData(7, 0, "Bramble Knight", "Keep moving. More gear helps, too.")]
    [InlineData(3, 0, "Dusk Bat", "Jump to reach it, and dash as it dives.")]
    [InlineData(Lair.Archer, 5, "Snow Archer", "It strikes from afar. Run up to it first.")]
    [InlineData(Lair.Archer, 1, "Snow Archer", "Fell it first, and from behind.")]
    [InlineData(Lair.Archer, 1, "Snow Archer", "Keep moving. More gear helps, too.", true)]
    [InlineData(3, 0, "Dusk Bat", "Jump to reach it, and dash as it dives.", true)]
    public void The_advice_suits_the_enemy(int id, float metres, string name, string advice, bool isLast = false)
    {
        using var battle = new Campaign();
        battle.World.Until(() => battle.Hero.CanHurt);
        while (isLast && battle.Mode.TotalEnemyRemaining > 1) battle.Mode.CheckTotalEnemy();
        // For the rows with isLast the loop above has counted the stage down to one remaining
        // enemy, so advice to fell this one first would make no sense.
        var enemy = ObjectDataManager.Instance.GetEnemy(id);
        // The distance at the moment of the blow decides between the two pieces of advice for the
        // archer: run up to it at 5, fell it first at 1.
        enemy.Position = battle.Hero.Position + new Vector3(metres, 0, 0);
        // A single blow that kills, so the share is 100%.
        battle.Hero.TakeDamageCharacter(new DamageAttack { characterController = enemy, damage = 1e6f, isSkill = true });
        battle.Game.Play("wait lbCulprit");
        Assert.Equal($"Hit you hardest: [FFE9A0]{name}[-], 100% of all damage.\n{advice}",
            battle.Mode.controlUI.controlUIContinue.culprit.lbCulprit.Text);
    }

    /// <summary>
    /// Potions are the reason only when the rival drank more, as with 2 to 1. Otherwise the larger
    /// part of the damage is named: 60% by skills, or with .3 by skills the remaining 70% by plain
    /// attacks.
    /// </summary>
    [Theory]
    [InlineData(TypeMode.PVPMode, 2, 1, .6f, "Healing potions: 2 for Colm Gale, 1 for you.\nRun for them: each gives back 20% of your health.")]
    [InlineData(TypeMode.PVPMode, 1, 1, .6f, "Hit you hardest: Colm Gale's skills, 60% of all damage. Dash, and they miss.")]
    [InlineData(TypeMode.Ladder, 0, 1, .3f, "Hit you hardest: Colm Gale's plain attacks, 70% of all damage. Dash, and they miss.")]
    public void The_loser_of_a_duel_reads_what_has_decided_it(TypeMode mode, int rivalsPotions, int ownPotions, float toSkills, string told)
    {
        using var fight = new ArenaFight(mode: mode);
        fight.Begin();
        foreach (var (hero, potions) in ((PlayerController, int)[])[(ArenaFight.Rival, rivalsPotions), (ArenaFight.Own, ownPotions)])
            for (var potion = 0; potion < potions; potion++) Drink(hero);
        // The shares below are to be counted from full health.
        ArenaFight.Own.RecoveryFullHP();
        var health = ArenaFight.Own.stat.health.GetFinal();
        // The rival's own wounds count for nothing, and some of his skills do not say whose they are.
        ArenaFight.Rival.TakeDamageCharacter(new DamageAttack { characterController = ArenaFight.Own, damage = health / 2, isSkill = true });
        ArenaFight.Own.TakeDamageCharacter(new DamageAttack { damage = toSkills * health, isSkill = true });
        // Far more than he has left, so this plain blow takes just the remainder: .4 of his health
        // after skills of .6.
        ArenaFight.Own.TakeDamageCharacter(new DamageAttack { characterController = ArenaFight.Rival, damage = 1e6f, reduceDamage = 1 });
        fight.Settle();
        fight.Game.Play("wait reason");
        Assert.Equal(told, fight.Game.World.Scene.GetAll<LostDuel>().Single().Get<Label>()!.Text);

        // The bottle is moved to the hero at each check until it disappears, so he cannot miss it
        // by walking away.
        void Drink(PlayerController hero)
        {
            var bottle = ArenaFight.Mode.CreateBonus(0, hero.Position);
            fight.Game.World.Until(() => { bottle.Position = hero.Position; return !bottle.spriteRender.Object.Active; });
        }
    }

    [Fact]
    public void The_blows_of_a_rivals_companion_count_as_his_skill()
    {
        using var fight = new ArenaFight();
        fight.Begin();
        ManagerSpawnEnemyBase.controls!.SpawnPet(isEnemy: true);
        fight.Game.World.Until(static () => ArenaFight.Mode.toll.Worst is not null);
        // In a duel EnemyId holds a marker such as RivalsSkills in place of an id from the
        // bestiary.
        Assert.Equal(Culprit.RivalsSkills, ArenaFight.Mode.toll.Worst!.Value.EnemyId);
    }

    [Fact]
    public void Who_gives_a_duel_up_reads_a_general_word_and_who_wins_it_none()
    {
        // The first fight is closed before the second opens, because ArenaFight.Mode is static and
        // can stand for only one at a time.
        using (var lost = new ArenaFight())
        {
            lost.Begin();
            ArenaFight.Mode.GameOver(false);
            lost.Settle();
            // No blow has been struck, so there is neither a share nor a count of potions to speak
            // of.
            lost.Game.Play("expect reason \"Fetch the potions: they decide many a fight.\"");
        }
        using var won = new ArenaFight();
        won.End(true);
        won.Game.Play("wait controlWinLosePVP; gone reason");
    }

    [Fact]
    public void Who_runs_out_of_time_has_nobody_to_blame()
    {
        using var battle = new Campaign();
        battle.Hero.TakeDamageCharacter(new DamageAttack { characterController = ObjectDataManager.Instance.GetEnemy(Lair.Thornling), isSkill = true });
        battle.RunOutOfTime();
        // Looks past the offer to the result, since a loss on time must not show the label there.
        battle.Game.Play("click Revive/cancel; wait Result/menu; gone lbCulprit");
    }
}
