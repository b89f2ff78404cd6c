/*
 * Shows a normal and a special boss side by side, with the numbers left, the marks for each and a
 * countdown for the place. Fill, called by the base class while the dialog opens, sets all that
 * stays fixed and leaves each boss to its BossInfo. OnFrame then renews only the countdown, and
 * the ranking buttons pass the choice of boss to the opener through `OnRanking`.
 */
using Brevant.Net;

namespace Brevant;

/// <summary>A place with time-limited BOSSES: how many of them are left, who beat them fastest, and whether the robot shall go there.</summary>
public class UIMapMiniMapLimitedNamedAreaDialog : MiniMapPlaceDialog<UIMapMiniMapLimitedNamedAreaDialog.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapLimitedNamedAreaDialog";

    public class Param : MiniMapPlaceParam
    {
        /// <summary>True when the player may meet the rare BOSS.</summary>
        public bool IsSpecialBoss;
        public NamedAreaCommon Data;

        /// <summary>Opens the ranking, with true for that of the rare BOSS.</summary>
        public Action<bool> OnRanking;
    }

    /// <summary>One of the two BOSSES on the screen.</summary>
    [Serializable]
    public class BossInfo
    {
        static readonly Color Silhouette = new(0, 0, 0, 0.4f);

        ImageBundleHelper EnemyIconHelper;
        SceneObject SecretMark;
        SceneObject ClearMark;
        SceneObject FinishMark;
        SceneObject? NonCompletionMark;
        Text RemainText;
        Text TotalText;

        /// <summary>
        /// Being finished outranks the clear and non-completion marks: with 0 of 50 left and the
        /// boss beaten, the finish mark shows and the clear mark doesn't, but the icon is still
        /// coloured. With 3 left and the boss not beaten, the icon is a silhouette with the secret
        /// mark, and `canMeet` decides on the non-completion mark.
        /// </summary>
        public void Setup(RemainingNumber number, int giftId, bool isCleared, bool canMeet)
        {
            var isFinished = number.Remaining < 1;
            RemainText.Value = number.Remaining.ToString();
            TotalText.Value = number.Total.ToString();
            EnemyIconHelper.Load(AssetPathUtility.GetGiftPath(giftId), "Icon");
            EnemyIconHelper.Image.Color = isCleared ? Color.White : Silhouette;
            SecretMark.ActiveSelf = !isCleared;
            FinishMark.ActiveSelf = isFinished;
            ClearMark.ActiveSelf = !isFinished && isCleared;
            NonCompletionMark?.ActiveSelf = !isFinished && !canMeet;
        }
    }

    Text m_NameText;
    Text m_LimitedTimerText;
    Image m_LimitedTimerBackGround;
    Color m_SpecialColor;
    SceneObject m_TimerRoot;
    SceneObject m_FinishRoot;
    BossInfo m_NormalBossInfo;
    BossInfo m_SpecialBossInfo;

    protected override void Fill()
    {
        var area = m_Param.Data.TimeLimitedNamedArea;
        var (normal, special) = (
            area.LimitedEnemyLocationForNormalBoss.RemainingNumber,
            area.LimitedEnemyLocationForSpecialBoss.RemainingNumber
        );
        m_NameText.Value = m_Param.Data.Name;
        // The place is finished only when both bosses are used up: with 0 normal and 2 special
        // ones left, the timer stays.
        m_FinishRoot.ActiveSelf = normal.Remaining < 1 && special.Remaining < 1;
        m_TimerRoot.ActiveSelf = !m_FinishRoot.ActiveSelf;
        if (m_Param.IsSpecialBoss)
            m_LimitedTimerBackGround.Color = m_SpecialColor;
        // The normal boss can be met by everyone, hence the fixed true, which keeps its
        // non-completion mark hidden.
        m_NormalBossInfo.Setup(normal, area.GiftItemIdForNormalBoss, area.DefeatedFlagForNormalBoss, true);
        m_SpecialBossInfo.Setup(
            special,
            area.GiftItemIdForSpecialBoss,
            area.DefeatedFlagForSpecialBoss,
            m_Param.IsSpecialBoss
        );
    }

    protected override void OnFrame()
    {
        // Frames may come before the parameter is set.
        if (m_Param is not null)
            m_LimitedTimerText.Value = m_Param.Data.TimeLimitedNamedArea.TimeLeft(TimeManager.I.CurrentTime);
    }

    public void OnClickNormalRanking() => m_Param.OnRanking(false);

    public void OnClickSpecialRanking() => m_Param.OnRanking(true);
}
