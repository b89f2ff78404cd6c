/*
 * Fills a popup with a station's name, a fixed message and the tally of opened stations, and plays
 * the opening sound. The close button and the back key share one path, which only calls the
 * caller's OnClose, so removing the popup is left to that callback.
 */
using System.Collections;
using Brevant;
using Quorix.UGUIExtension;

/// <summary>Tells that a station has been opened, to which trains go from now on.</summary>
public class UIMapStationRelease : AppStackableUI<UIMapStationRelease.Param>
{
    public const string AssetPath = "UI/UIMapStationRelease";

    public enum Event
    {
        Hide = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public string StationName = "";
        /// <summary>
        /// With 3 opened of 20 the popup shows "3 / 20駅".
        /// </summary>
        public int Opened,
            All;
        public Action OnClose;
    }

    Text m_NameText;
    Text m_DescriptionText;
    Text m_CountText;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_NameText.Value = $"{m_Param.StationName}駅";
        m_DescriptionText.Value = MessageDataManager.I.GetMessage(MessageId.MapData.StationReleaseDescription);
        m_CountText.Value = $"{m_Param.Opened} / {m_Param.All}駅";
        SoundManager.I.PlaySe(SoundId.SE.MapStationOpen);
        yield break;
    }

    public void OnClickClose() => m_Param.OnClose();

    protected override void OnBackKey() => OnClickClose();
}
