namespace Tavro.Battle;

/// <summary>What the loading scene gets ready for a battle, beyond all that the battle's templates refer to.</summary>
public abstract partial class ManagerModeBase : IPreloads
{
    /// <summary>Asked twice: asleep in the scene's template, when only the hand-over is known, and again when the battle is awake.</summary>
    public virtual void Preload(Preloader ahead)
    {
        var handOver = DataSceneManager.Instance;
        handOver.SetDataPlayer();
        if (handOver.dataPlayer is { h: var hero } fighter)
        {
            ahead.Template(ObjectDataManager.HeroPath(hero), atOnce: true);
            ahead.Template(ObjectDataManager.PetPath(hero));
            var icons = ObjectDataManager.Instance.listIconPlayerInGame[hero].attack;
            ahead.Pictures(icons[..icons.LastIndexOf('/')]);
            // The hero fights in the same clothes, and the result shows this figure once more.
            SkinPlayer.Preload(ahead, hero, figure => figure.UpdateInfoSkin(fighter), atOnce: true);
        }
        ahead.AddAtOnce(objMap);
        if (mController is not null) ahead.Add(HeroTemplates.Sounds(mController));
        var popups = PopupManager.Instance;
        ahead.Add(new Component?[] { popups.controlUIBonusLevelUp, popups.controlNotification, popups.controlBuyItems });
        foreach (var path in (string[])["Pickups/", "Effects/Status/", "Effect/", "Accessory/", Number, LevelUp, OneShot.StripTemplate]) ahead.Template(path);
        foreach (var group in (string[])[.. ObjectDataManager.ItemFolders, "battle/bosses", "interface/icons"]) ahead.Pictures(group);
        ahead.Later(static () => _ = ObjectDataManager.Instance.IconAccessoryDict);
    }

    /// <summary>A map, and everybody whom these waves may bring.</summary>
    protected static void Preload(Preloader ahead, SpawnPoint waves, SceneObject? map)
    {
        ahead.AddAtOnce(map);
        ahead.Add(map);
        foreach (var id in waves.listEnemyId.Keys) ahead.Template(ObjectDataManager.Instance.EnemyPath(id));
    }
}
