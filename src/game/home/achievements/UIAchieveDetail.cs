/*
 * Shows one medal with a row for each step, as far as there are rows. `OnOpen` fills the header
 * and hands `OnReceived` to the rows; a row calls it when its reward has arrived, which starts the
 * gold effect and sets a flag. Closing, by button or back key, passes that flag to the opener.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The steps of a medal, and what each brings.</summary>
public class UIAchieveDetail : AppStackableUI<UIAchieveDetail.Param>
{
    public const string AssetPath = "UI/UIAchieveDetail";

    public class Param : UIStacker.DefaultParam
    {
        public AchievementData Achievement;

        /// <summary>Called with whether something was received.</summary>
        public Action<bool> OnButtonClose;

        /// <summary>The medals stay in sight.</summary>
        public Param() => canHideAnimation = canHideCallback = false;
    }

    /// <summary>Ground and dots behind the medal, by the number of steps that are done.</summary>
    static readonly (string Ground, string Dots)[] HeaderColors =
    [
        ("#f3f3f3", "#eeeeee"),
        ("#eed7cc", "#e7c6b7"),
        ("#c3dee6", "#aad0dc"),
        ("#fddf65", "#fccb27"),
    ];

    Image m_HeaderBackGround;
    Image m_HeaderBackGroundDot;
    Text m_AchieveName;
    UIAchieveMedal m_Medal;
    UIReceiveStoneEffect m_UIReceiveStoneEffect;
    UIAchieveDetailMissionItem[] m_MissionItems = [];

    bool m_IsUpdatedMission;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_UIReceiveStoneEffect.Init();
        m_AchieveName.Value = m_Param.Achievement.Title;
        m_Medal.Setup(m_Param.Achievement);
        // Counts past the table use its last entry: 0 gives index 0, 3 gives 3, and 5 gives 3 as
        // well. The count must not be negative.
        var (ground, dots) = HeaderColors[Math.Min(m_Param.Achievement.ClearedCount, HeaderColors.Length - 1)];
        m_HeaderBackGround.Color = ground.ToColor();
        m_HeaderBackGroundDot.Color = dots.ToColor();
        // `Zip` stops at the shorter side: surplus rows aren't set up, surplus steps aren't shown.
        foreach (var (row, mission) in m_MissionItems.Zip(m_Param.Achievement.AchievementDetails))
            row.Setup(mission, OnReceived);
        yield break;
    }

    void OnReceived(Vector3 place, int previousGold)
    {
        m_IsUpdatedMission = true;
        Run(m_UIReceiveStoneEffect.StartReceive(place, previousGold));
    }

    /// <summary>
    /// Only calls back; taking the screen off the stack is left to `OnButtonClose`.
    /// </summary>
    public void OnClickClose() => m_Param.OnButtonClose(m_IsUpdatedMission);

    protected override void OnBackKey() => OnClickClose();
}
