namespace Tavro.Profile;

/// <summary>What rows of the tables mean to whoever plays. The tables themselves know nobody.</summary>
public static class RowsForPlayer
{
    static GameManager Game => GameManager.Instance;

    static bool HasStar(int map, int stage) => Game.dataPlayerCreated.GetStarStage(TypeLevelMap.Normal, map, stage) > 0;

    extension(DataUnlock feature)
    {
        public bool IsReached => HasStar(feature.mapId, feature.stageRequired);

        /// <summary>What still has to be done for it, if anything.</summary>
        public string? Hindrance => feature.IsReached ? null : feature.Condition;

        /// <summary>Its name, with the level that the hero still lacks for it.</summary>
        public string News => Game.HeroLv.UILevel >= feature.levelRequired
            ? feature.name
            : $"{feature.name} ({Localize.GetLocalizedString("level")} {feature.levelRequired})";
    }

    extension(PurchaseHeroData hero)
    {
        /// <summary>The player has won the stage that it asks for, if only with one star.</summary>
        public bool isUnlocked => hero.isUnlock || HasStar(hero.idMapUnlock, hero.idStageUnlock);
    }

    extension(QuestElement quest)
    {
        /// <summary>The quest for all quests asks for as many others as the day has.</summary>
        public int Required => quest.type == QuestType.CompleteAll ? Game.dataAccount.questData.allQuestState.Count - 1 : quest.required;
    }

    extension(DataOnlineGift gift)
    {
        /// <summary>Testers wait a hundredth of it.</summary>
        public int TimeRequired => Game.isTest ? gift.timeRequired / 100 : gift.timeRequired;
    }

    extension(GeneralGameData tables)
    {
        /// <summary>The next gift of a new player; an empty one when all are taken.</summary>
        public NewPlayGiftData currentPlayGiftData
        {
            get
            {
                if (tables.newPlayGiftData.ElementAtOrDefault(Game.dataAccount.playGiftData.currentGift) is { } gift) return gift;
                Log.Error("limit list data PlayGiftData");
                return new NewPlayGiftData();
            }
        }
    }

    extension(ObjectDataManager design)
    {
        /// <summary>Where things are found, by the way in which stages drop at the moment.</summary>
        public CollectionAccessoryData CollectionAccessoryData =>
            Game?.remoteConfigvalue is { EnableOldDropRateOld: true } ? design.collectionAccessoryDataByMonster : design.collectionAccessoryDataByMap;
    }
}
