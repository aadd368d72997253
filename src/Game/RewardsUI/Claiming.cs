namespace Tavro.RewardsUI;

/// <summary>What the player sees and hears of a gift that was just taken.</summary>
static class Claiming
{
    const float Rise = 70, Seconds = .5f;

    /// <summary>The currencies fly from the sender, over the window that tells of them all.</summary>
    /// <param name="reason">Stands for the usual words where nobody would guess why there is a gift.</param>
    public static void Tell(Component sender, ItemGroup rewards, string titleKey, bool isKeepParent, bool isPassing = false, string? reason = null)
    {
        Collect(sender, rewards);
        var notice = ItemDataPost.Received(rewards, Localize.GetLocalizedString(titleKey), isKeepParent, isShowSkinOfAllHero: true);
        notice.isPassing = isPassing;
        notice.descriptions = reason ?? notice.descriptions;
        sender.PostEvent(EventID.ReceiveItemData, notice);
    }

    public static void Collect(Component source, ItemGroup rewards)
    {
        var hasGold = rewards.allItem.Exists(static item => item is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Gold });
        SoundManager.Instance.PlayAudioSE(hasGold ? TypeSoundSE.UpdateGold : TypeSoundSE.UpdateSoul);
        Fly(source, rewards.allItem);
    }

    /// <summary>Also for when a notice closes: by then its sender may be gone.</summary>
    public static void Fly(Component source, List<Item> rewards)
    {
        if (source.Alive()) SceneMainMenu.controls?.rewardPurses?.Catch(source.Object, rewards);
    }

    /// <summary>A copy of the reward rises and fades on the burst's layer: its row may move away at once, and its list would cut it off.</summary>
    public static void Lift(Widget reward, Cheer burst)
    {
        burst.Position = reward.Position;
        burst.Play();
        var copy = reward.Object.Copy(burst.Object.Parent!, reward.Position);
        copy.TweenSequence()
            .Then(copy.TweenLocalPosition(copy.LocalPosition + new Vector3(0, Rise, 0), Seconds))
            .With(copy.Get<Widget>()!.TweenAlpha(0, Seconds / 2).Delay(Seconds / 2))
            .InRealTime()
            .OnComplete(copy.Destroy);
    }

    public static SpriteImage Picture(string name) => Art.Of("gifts/" + name);
}
