/*
 * Fills one row from a Param: it switches on the layout for the item's type, takes over that
 * layout's height, and then fills in the reward or the comment level. Headings need nothing more.
 * A row can be given other data while a picture or the chat formats are still loading, so m_Param
 * holds the latest Param and the loads check it when they finish. Param also decides whether a
 * reward counts as gained.
 */
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>A row of what points bring: a heading, a reward, or a comment level with a comment in its colours.</summary>
public class UILivePointAchievementItem : ScrollViewItemBase<UILivePointAchievementItem.Param>
{
    const string Bingo = "ビンゴ";

    public class Param
    {
        /// <summary>
        /// The values are indexes into m_Layouts, so the order of the layouts and these numbers
        /// have to change together.
        /// </summary>
        public enum ItemType
        {
            RewardTitle = 0,
            RewardItem = 1,
            CommentTitle = 2,
            CommentLevel = 3,
        }

        public ItemType AchivementItemType;
        public LiveGaugeReward? Reward;
        public int PellomaId;
        public int CurrentLivePoint;
        public LivePointSetting? PointSetting;
        public int ItemIndex;
        public bool CanShowGetIcon;

        /// <summary>
        /// An enabled reward at 300 points is gained with 300 but not with 299. CanShowGetIcon is
        /// false for the bingo cards that the player has passed or not reached, so that only one of
        /// them is marked.
        /// </summary>
        public bool IsGet => CanShowGetIcon && Reward is { Enable: true } && CurrentLivePoint >= Reward.Point;
    }

    /// <summary>Layouts by the item's type.</summary>
    Box[] m_Layouts = [];
    Text m_PointText;
    Text m_PointDescText;
    Image m_Icon;
    SceneObject m_GetIcon;
    SceneObject m_Mask;
    UICommentLevelRange m_UICommentLevelRange;
    UILiveChatMessage m_UILiveChatMessage;
    ChatFormatList? m_ChatFormatList;
    Image m_CommentLevelIcon,
        m_CommentLevelBackground;
    Text m_CommentLevelText;
    Sprite? m_OriginalSprite;

    [NonSerialized]
    Param? m_Param;

    /// <summary>
    /// Remembered before any reward replaces it, so that ShowReward can go back to it.
    /// </summary>
    protected override void OnCreated() => m_OriginalSprite = m_Icon.Sprite;

    public override bool UpdateData(Param param)
    {
        m_Param = param;
        for (var i = 0; i < m_Layouts.Length; i++)
            m_Layouts[i].Object.ActiveSelf = i == (int)param.AchivementItemType;
        // Layouts may differ in height, so the row follows the one that is now visible.
        Box.Size = Box.Size with { Y = m_Layouts[(int)param.AchivementItemType].Size.Y };
        if (param.AchivementItemType == Param.ItemType.RewardItem)
            ShowReward(param);
        if (param.AchivementItemType == Param.ItemType.CommentLevel)
            ShowCommentLevel(param);
        return true;
    }

    void ShowReward(Param param)
    {
        var reward = param.Reward!;
        // The row may still show an earlier reward's picture. The default covers the time of
        // loading and stays if the reward has no picture.
        m_Icon.Sprite = m_OriginalSprite;
        LivePointIconLoader
            .LoadLivePointReward(reward, param.PellomaId)
            .ObserveSuccess(icon =>
            {
                // The row may have gone on to another reward meanwhile; without comparing the
                // Param, a slow load would put the old picture on the new reward.
                if (icon is not null && m_Icon.Exists() && m_Param == param)
                    m_Icon.Sprite = icon;
            });
        // A bingo card is described by the name of its rank followed by the word for bingo; a
        // number that has no name in the enum appears as digits.
        m_PointDescText.Value = reward.Type switch
        {
            LiveGaugeRewardType.PrivateLiveFinalized => MessageDataManager.I.GetMessage(
                MessageId.CommonData.RewardPrivateTalk
            ),
            LiveGaugeRewardType.BingoCardFinalized => (BingoCardRank)LivePointIconLoader.ParseParam(reward) + Bingo,
            LiveGaugeRewardType.SpecialBossForTimeLimitedNamedArea => reward.Param,
            _ => reward.RewardItem?.Name ?? "",
        };
        m_PointText.Value = $"{reward.Point}<size=18>pt</size>";
        m_GetIcon.ActiveSelf = param.IsGet;
        m_Mask.ActiveSelf = !reward.Enable;
    }

    void ShowCommentLevel(Param param)
    {
        // The first comment level in this row loads the formats and leaves; the method is called
        // again once they are there. Later levels find them in the field and are filled at once.
        if (m_ChatFormatList is null)
        {
            ResourceManager
                .I.Load<ChatFormatList>(ChatFormatList.AssetPath)
                .AddOwner(this)
                .ObserveSuccess(formats =>
                {
                    // Has to be set before the call below, which would otherwise start loading
                    // again.
                    m_ChatFormatList = formats;
                    // Goes by m_Param, not by the param of the call that began loading: the row
                    // may now hold another level, or a reward that needs no chat sample.
                    if (this.Exists() && m_Param is { AchivementItemType: Param.ItemType.CommentLevel })
                        ShowCommentLevel(m_Param);
                });
            return;
        }
        var (i, levels) = (param.ItemIndex, param.PointSetting!.CommentLevelSettings);
        // Levels count from 1 and the index from 0, so the first row is level 1.
        var format = m_ChatFormatList.Get(i + 1);
        m_UILiveChatMessage.SetMessage(
            new ChatData
            {
                Name = MessageDataManager.I.GetMessage(MessageId.LiveData.ChatMessageSampleName),
                Message = MessageDataManager.I.GetMessage(MessageId.LiveData.ChatMessageSampleComment),
                Level = i + 1,
                UserID = "",
            },
            format
        );
        m_CommentLevelBackground.Color = format.LevelSampleBackgroundColor;
        m_CommentLevelText.Value = $"{i + 1}";
        m_CommentLevelIcon.Color = format.NameColor;
        var isLast = i == levels.Length - 1;
        // A level ends one point before the next begins: with levels at 0, 100 and 300 the ranges
        // are 0 to 99, 100 to 299, and from 300 on, where null stands for no end. The last
        // argument is true for the first and the last level.
        m_UICommentLevelRange.SetPointRange(levels[i].Point, isLast ? null : levels[i + 1].Point - 1, i == 0 || isLast);
        // A player without a record is taken to be at level 1, so the first row gets the frame.
        var mine = UserManager.I.UserDataSet?.GetCommentLevel(param.PellomaId)?.Level ?? 1;
        m_UICommentLevelRange.SetFrame(mine == i + 1);
    }
}
