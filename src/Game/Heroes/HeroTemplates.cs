namespace Tavro.Heroes;

/// <summary>A hero whose own code spawns its shots and spells.</summary>
public interface IShoots
{
    /// <summary>The templates, each with the number of copies that may be about at once.</summary>
    IEnumerable<(SceneObject Template, int Count)> Shots();
}

/// <summary>What a hero's skills and companions may bring forth in a battle, so that it can be loaded before the first blow.</summary>
public static class HeroTemplates
{
    /// <summary>So many shots and shocks may well be about at once.</summary>
    const int Several = 4;

    /// <summary>The templates for a hero whose skills and stats are built, each with the number of copies to put into the pool.</summary>
    public static IEnumerable<(SceneObject Template, int Count)> For(PlayerController hero) =>
        Wanted(hero).SelectMany(want => WithItsOwn(want, hero)).DistinctBy(static want => want.Template);

    /// <summary>The sounds that only the table of skills names.</summary>
    public static IEnumerable<SoundClip> Sounds(PlayerController hero) =>
        hero.skillController.ListSkillActive.Select(static skill => skill.SkillBase.Sound).OfType<SoundClip>();

    static IEnumerable<(SceneObject Template, int Count)> Wanted(PlayerController hero)
    {
        foreach (var want in (hero as IShoots)?.Shots() ?? []) yield return want;
        foreach (var cue in hero.Get<AnimationCues>()?.cues ?? [])
            if (cue.effect is not null)
                yield return (cue.effect, 1);
        foreach (var item in hero.skillController.ListSkillActive)
        {
            var skill = item.SkillBase;
            if (skill.IsUseObj && skill.ObjectId < hero.listObjectSkill.Count) yield return (hero.listObjectSkill[skill.ObjectId], 1);
            if (item.TypeName == SkillTypeName.LightningArmor) yield return (Templates.Current.Get(SlashSkillController.ShockTemplate), Several);
            foreach (var entry in hero.Get<OwnedEffects>()?.effects ?? [])
                if (entry.during == skill.NameAnimChar || entry.during == skill.NameAnimCharStart)
                    yield return (entry.effect, 1);
        }
        if (hero.skillController.GetSkill(SkillController.UltimateSlot) is not null) yield return (ObjectDataManager.GetPet(hero.id)!.Object, 1);
        if (hero.statPlayer.summoner.IsRunning) yield return (ObjectDataManager.GetPet(UtilityGame.SUMMONER_ID)!.Object, 1);
    }

    static IEnumerable<(SceneObject Template, int Count)> WithItsOwn((SceneObject Template, int Count) want, PlayerController hero)
    {
        // One attack's effect may still be fading when the next begins.
        foreach (var entry in want.Template.Get<OwnedEffects>()?.effects ?? []) yield return (entry.effect, 2);
        if (want.Template.Get<SkillUltiVoidCreature>() is { } hush) yield return (hush.effectAtackD, 2);
        if (want.Template.Get<SkillFireSpirit>() is { } sprites)
        {
            var bolt = hero is MageController { IsSkinGod: true } ? sprites.mageBulletGod : sprites.mageBullet;
            foreach (var part in (SceneObject[])[sprites.effectShoot, bolt.Object, bolt.effectExpo]) yield return (part, Several);
        }
        yield return want;
    }
}
