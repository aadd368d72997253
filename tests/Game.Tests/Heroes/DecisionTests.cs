/*
 * Asks the nodes of an AI tree what they think of a duel, and runs its actions to see what they
 * would press. The constructor builds a new yard, a rival and a tree for each test, with fixed
 * strengths that the expected numbers rest on. Answers puts a list of decisions to the tree, which
 * must all say yes or all say no in the state of that moment. Wish clears the AI, runs one order
 * and hands back the direction and the skill it left there. Within a test the state builds up from
 * block to block, so the order of the blocks matters.
 */
using Tavro.AI;
using static Tavro.AI.AIDecision.Type;

namespace Tavro.Tests;

/// <summary>What the nodes of a tree answer and ask for, in a duel: Rowan at -1.5 with his skills ready, and a stronger Brunna at 5 who faces him.</summary>
public sealed class DecisionTests : IDisposable
{
    const int Groundshaker = 1, Millwheel = 5, Hailstorm = 21, DashInput = InputHandler.DashInput, None = InputHandler.NoSkill;

    readonly Yard yard = new(level: 35);
    readonly PlayerController hero, rival;
    readonly PlayerAttackPlayerAI ai;
    readonly AIStateController tree;

    public DecisionTests()
    {
        (hero, rival) = (yard.Hero, yard.Rival(5));
        ai = new SlashAttackPlayerAI(hero) { eController = rival };
        tree = new AIStateController(ai, hero.startStatePVE!);
        // Damage less the other's defence gives the worth of a blow: his 30 - 20 = 10 against her
        // 200 health is 20 blows, and her 35 - 10 = 25 against his 100 is 4.
        foreach (var (stat, damage, defence, health) in new[] { (hero.stat, 30, 10, 100), (rival.stat, 35, 20, 200) })
        {
            (stat.physicalDamage, stat.physicalDefense) = (new Stat.PhysicalDamage(damage, 0), new Stat.PhysicalDefense(defence, 0));
            // Health is set through its base, scaled by wanted over present, so that the final
            // value comes out right whatever bonuses multiply it.
            stat.health.BaseValue *= health / stat.health.GetFinal();
        }
    }

    public void Dispose() => yard.Dispose();

    void Answers(AIDecision[] yes, AIDecision[] no)
    {
        // The type name is the message because a bare True or False would not tell which node in
        // the list gave the wrong answer.
        Assert.All(yes, decision => Assert.True(decision.Decide(tree), decision.GetType().Name));
        Assert.All(no, decision => Assert.False(decision.Decide(tree), decision.GetType().Name));
    }

    [Fact]
    public void They_know_what_each_hero_is_doing()
    {
        hero.autoController.ActiveAutoAttack(true);
        Answers(
            [new CanDash(), new CanJump(), new CanMove(), new CanUseSkill(), new CanUseSkillId { skillId = Millwheel }, new IsAutoAttack()],
            [new CanUseSkillId { skillId = Hailstorm }, new IsAutoSkill(), new IsAttack(), new IsSkill(), new IsFlying(), new IsIdling()]);
        // The slot was left by the question about Millwheel, which came after the general one; the
        // refused question about Hailstorm has not overwritten it.
        Assert.Equal(1, ai.SkillIndexCanUse);

        hero.skillController.UseSkillIndex(1);
        ai.SetIdle(1);
        Answers(
            [new IsAttack(), new IsSkill(), new IsSkillLoop(), new IsUsingSkillId { skillId = Millwheel }, new IsIdling(), new CanDash { applyFor = Enemy }],
            [new CanDash(), new CanJump(), new CanMove(), new CanUseSkill(), new IsUsingSkillId { skillId = Groundshaker }, new IsSkill { applyFor = Enemy }]);

        // Her slot 0 holds Hailstorm, the skill he was refused above. timeToDash is a time on the
        // clock, so 1000 keeps her dash resting for the whole test.
        rival.skillController.UseSkillIndex(0);
        (rival.grounded, rival.inputHandler.timeToDash) = (false, 1000);
        Answers(
            [new IsUsingSkillId { applyFor = Enemy, skillId = Hailstorm }, new IsFlying { applyFor = Enemy }, new CanMove { applyFor = Enemy }],
            [new IsSkillLoop { applyFor = Enemy }, new CanDash { applyFor = Enemy }]);
    }

    [Fact]
    public void They_weigh_one_hero_against_the_other()
    {
        // Her power is 2000 and his 1500; he stands 4 of her blows and she 20 of his.
        hero.ListAccessories.AddRange([70, 0, 1, 26]);
        rival.typeAttack = TypeAttack.Shoot;
        // The limits lie just on either side of the true values. Her 2000 beats 1500 + 499 but not
        // 1500 + 501, and his 1500 beats 2000 - 501 = 1499. His 4 blows are more than 3.9 and
        // fewer than 4.1.
        Answers(
            [
                new IsPowerGreater { applyFor = Enemy, deltaPower = 499 }, new IsPowerGreater { deltaPower = -501 },
                new IsNumberAttackKill { times = 3.9f }, new IsNumberAttackKill { applyFor = Enemy, times = 19.9f },
                new IsHeroClass { applyFor = Enemy, heroClass = Yard.Brunna }, new IsMeleeAttack(), new IsUseAccessory { type = IsUseAccessory.Kind.Defend },
            ],
            [
                new IsPowerGreater { applyFor = Enemy, deltaPower = 501 }, new IsPowerGreater(),
                new IsNumberAttackKill { times = 4.1f }, new IsNumberAttackKill { applyFor = Enemy, times = 20.1f },
                new IsHeroClass { heroClass = Yard.Brunna }, new IsMeleeAttack { applyFor = Enemy }, new IsUseAccessory(),
            ]);
    }

    [Fact]
    public void They_know_who_stands_where()
    {
        // His own companion is nobody to be wary of.
        yard.Tap(Key.D4);
        // The companion has to be there, or the question about a pet below would be answered no
        // merely for want of one.
        Assert.Single(yard.Mode.listPets);
        // From -1.5 to 5 it is 6.5, which the bounds 6.4 and 6.6 enclose. He is 1.5 from the
        // middle, so a distance of 1.6 takes him in.
        Answers(
            [
                new InMultipleRangeAttack { minValue = 6.4f, multipleValue = 6.6f }, new InMultipleRangeAttack { axis = InMultipleRangeAttack.Axis.Vertical },
                new IsLeftRight(), new IsLeftRight { applyFor = Enemy, leftRight = IsLeftRight.Side.Right },
                new IsPosition { position = IsPosition.Place.Mid, distance = 1.6f },
                new IsPosition { applyFor = Enemy, position = IsPosition.Place.Right, distance = 3 },
            ],
            [
                new InMultipleRangeAttack { multipleValue = 6.4f }, new InMultipleRangeAttack { minValue = 6.6f, multipleValue = 99 },
                new InMultipleRangeAttack { target = AITarget.Pet, multipleValue = 99 }, new IsLeftRight { applyFor = Enemy },
                new IsPosition { distance = 6 }, new IsPosition { position = IsPosition.Place.Item, distance = 99 },
                new IsBackEnemy(), new IsBackEnemy { applyFor = Enemy }, new IsEnemyOutOfGate(), new HasBonusItem(),
            ]);

        // She faced left, towards him. Turned to the right she has him behind her, and one step
        // past the right box she is out of the gate.
        rival.FlipPlayer(false);
        rival.Position = rival.Position with { X = AIBase.rightBox + 1 };
        Answers([new IsBackEnemy(), new IsEnemyOutOfGate()], [new IsBackEnemy { applyFor = Enemy }]);
    }

    (float Way, int Skill) Wish(Action order)
    {
        // Without the reset, an input left by an earlier order could pass for the answer of this
        // one. It does not end an idle, as the dash test relies on.
        ai.Reset();
        order();
        return (ai.moveInput, ai.skillInput);
    }

    [Fact]
    public void To_move_is_to_dash_unless_the_dash_or_the_hero_rests()
    {
        var near = new AI.Move { transform = AI.Move.Gait.Move, method = Method.Near, target = AI.Move.Goal.Enemy };
        Assert.Equal((0, DashInput), Wish(() => near.Act(tree)));
        // Tuple items are evaluated from left to right, so flipChar is read after the order has
        // run. A dash goes where he faces, so he is turned to the left and the direction stays 0.
        Assert.Equal(((0, DashInput), true), (Wish(ai.MoveFarEnemy), hero.flipChar));
        new Idle { time = 1 }.Act(tree);
        Assert.Equal((1, None), Wish(() => near.Act(tree)));
        hero.inputHandler.timeToDash = 1000;
        Assert.Equal((-1, None), Wish(ai.MoveFarEnemy));

        // The idle of 1 second is still on after .9 and over after 1.1.
        ai.UpdateAI(.9f);
        Assert.True(ai.IsIdling);
        ai.UpdateAI(.2f);
        Assert.False(ai.IsIdling);
    }

    [Fact]
    public void Each_skill_is_cast_from_its_own_distance_and_the_highest_first()
    {
        hero.inputHandler.timeToDash = 1000;
        // Each row asks for one slot at one distance. Slot 0 reaches 1.9 but not 2.1, slot 1 .8
        // but not 1.5, slot 2 even 6. CanUseSkill says yes in both cases; only UseSkill looks at
        // the distance, and walks closer if it is too great. The dash is kept resting so that this
        // is a walk.
        foreach (var (slot, distance, casts) in new[] { (0, 2.1f, false), (0, 1.9f, true), (1, 1.5f, false), (1, .8f, true), (2, 6, true), (3, 2.1f, false) })
        {
            rival.Position = hero.Position + Vector3.UnitX * distance;
            Assert.True(ai.CanUseSkill(slot));
            Assert.Equal(casts ? (0, slot) : (1, None), Wish(ai.UseSkill));
        }
        Assert.Equal((true, 3), (ai.CanUseSkill(), ai.SkillIndexCanUse));
        // The rival still stands 2.1 away from the last row, too far for slot 1 by the table
        // above, yet a skill asked for by its id is cast at once. One he does not have leaves the
        // input empty.
        Assert.Equal((0, 1), Wish(() => new UseSkillId { id = Millwheel }.Act(tree)));
        Assert.Equal((0, None), Wish(() => new UseSkillId { id = Hailstorm }.Act(tree)));

        yard.Equip(0, SkillTypeName.FireDragon);
        // He is turned away from the rival first, so that the cast has to turn him back.
        hero.FlipPlayer(true);
        Assert.True(ai.CanUseSkill(0));
        Assert.Equal(((0, 0), false), (Wish(ai.UseSkill), hero.flipChar));
    }
}
