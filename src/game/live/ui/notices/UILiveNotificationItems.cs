/*
 * Gives the kinds of notification their cards. A Param takes from the notification what its card
 * needs, and its NotificationType tells the queue which card to play. The overrides of Play start
 * loading a picture or format, then call the base without waiting, so the card may slide in before
 * the picture is there. If the data is missing, the card still runs with its texts.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant.Live;

/// <summary>A reward of the live's gauge, with its picture.</summary>
public abstract class UILiveNotificationGaugeItem : UILiveNotificationItem
{
    IFuture<Sprite?>? future;

    protected void ShowReward(LiveGaugeReward? reward, int pellomaId)
    {
        if (reward is null)
            return;
        // A load still under way belongs to the card's last showing, and its picture mustn't land
        // on this one.
        future?.Dispose();
        future = LivePointIconLoader.LoadLivePointReward(reward, pellomaId).ObserveSuccess(SetIcon);
    }

    protected override void OnDestroyed()
    {
        future?.Dispose();
        base.OnDestroyed();
    }
}

/// <summary>Announces the next reward on the gauge.</summary>
public class UILiveNotificationNextRewardItem : UILiveNotificationGaugeItem
{
    public class Param(InLiveNotification notification) : PlayParam(notification)
    {
        public LiveGaugeReward? LiveReward { get; } = notification.LiveGaugeReward;
        public override Type NotificationType => Type.NextReward;
    }

    public override void Play(PlayParam param, Action onComplete)
    {
        // A param of another type gives a null reward, and ShowReward then loads nothing.
        ShowReward((param as Param)?.LiveReward, param.PellomaId);
        base.Play(param, onComplete);
    }
}

/// <summary>Announces a reward that the player has won on the gauge.</summary>
public class UILiveNotificationRewardItem : UILiveNotificationGaugeItem
{
    public class Param(InLiveNotification notification) : PlayParam(notification)
    {
        public LiveGaugeReward? LiveReward { get; } = notification.LiveGaugeReward;
        public override Type NotificationType => Type.Reward;
    }

    public override void Play(PlayParam param, Action onComplete)
    {
        ShowReward((param as Param)?.LiveReward, param.PellomaId);
        base.Play(param, onComplete);
    }
}

/// <summary>Announces the new look of the player's comments.</summary>
public class UILiveNotificationCommentLevelItem : UILiveNotificationItem
{
    public class Param(InLiveNotification notification) : PlayParam(notification)
    {
        public int CommentLevel { get; } = notification.CommentLevel;
        public override Type NotificationType => Type.CommentLevel;
    }

    UILiveCommentLevelIcon m_CommentIcon;

    public override void Play(PlayParam param, Action onComplete)
    {
        // Hidden until the format list is there, so that the level of the last showing isn't seen.
        m_CommentIcon.Object.ActiveSelf = false;
        // Level 0 counts and is shown as "Lv0"; a negative one leaves the icon hidden.
        if (param is Param { CommentLevel: >= 0 and var level })
            ResourceManager
                .I.LoadSingle<ChatFormatList>(ChatFormatList.AssetPath)
                .ObserveSuccess(formats => ShowLevel(level, formats));
        base.Play(param, onComplete);
    }

    void ShowLevel(int level, ChatFormatList formats)
    {
        // The load may end after the card has been destroyed.
        if (!m_CommentIcon.Exists())
            return;
        m_CommentIcon.Setup(level, formats.Get(level).NameColor);
        m_CommentIcon.Object.ActiveSelf = true;
    }
}

/// <summary>
/// Writes a level such as 3 as "Lv3" and paints the background in the colour given, which ShowLevel
/// takes from the name colour of the chat format for that level.
/// </summary>
public class UILiveCommentLevelIcon : Component
{
    Text m_Level;
    Image m_Bg;

    public void Setup(int level, Color color)
    {
        m_Level.Value = $"Lv{level}";
        m_Bg.Color = color;
    }
}

/// <summary>A medal, and how rare it is.</summary>
public class UILiveNotificationAchievementItem : UILiveNotificationItem
{
    const string AchievementPath = "Textures/Pelloma/Achieve/{0}";

    public class Param(InLiveNotification notification) : PlayParam(notification)
    {
        public AchievementData? AchievementData { get; } = notification.AchievementData;
        public override Type NotificationType => Type.Achievement;
    }

    Image m_RarityIcon;
    /// <summary>
    /// In order of rarity, beginning with rarity 1 at index 0.
    /// </summary>
    Sprite[] m_RarityBadgeSprites = [];

    public override void Play(PlayParam param, Action onComplete)
    {
        m_RarityIcon.Object.ActiveSelf = false;
        if (param is Param { AchievementData: { } medal })
        {
            ResourceManager
                .I.LoadSingle<Sprite>(string.Format(AchievementPath, medal.ThumbnailId))
                .ObserveSuccess(SetIcon);
            // The first detail decides. Rarity 2 takes the sprite at index 1; missing details give
            // 0 and so index -1, for which ElementAtOrDefault returns null, and the badge stays
            // hidden. So it does for a rarity beyond the array.
            var rarity = medal.AchievementDetails?.FirstOrDefault()?.Rarity ?? 0;
            m_RarityIcon.Sprite = m_RarityBadgeSprites.ElementAtOrDefault(rarity - 1);
            m_RarityIcon.Object.ActiveSelf = m_RarityIcon.Sprite is not null;
        }
        base.Play(param, onComplete);
    }
}
