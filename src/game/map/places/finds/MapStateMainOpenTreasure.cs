using Brevant;
using Quorix.SimpleEvent;

/// A treasure box is being opened, from the button above the robot until what was in it has been looked at.
public class MapStateMainOpenTreasure : MapSubState<MapStateMain>
{
    public enum Event
    {
        Start = 0,
        Finish = 1,

        /// With a `UIMapTreasureBox.Param`.
        OpenUI = 2,
        Close = 3,
        OpenRewardLessQuestTreasure = 4,
    }

    protected override void OnStart()
    {
        FrameRates.Read();
        m_Dispatcher.Dispatch(Event.Start);
    }

    protected override void OnFinish()
    {
        m_Dispatcher.Dispatch(Event.Finish);
        FrameRates.Walk();
    }

    [EventHandler(Event.OpenUI)]
    void OpenUI(UIMapTreasureBox.Param param) =>
        m_Stacker.Push<UIMapTreasureBox>(UIMapTreasureBox.AssetPath, param, _ =>
            SoundManager.I.PlaySe(
                param.ClearedRewardlessQuests.Length > 0 ? SoundId.SE.MapQuestClear : SoundId.SE.MapTreasureOpenUI
            )
        );

    [EventHandler(MapTreasureBoxManager.Event.AllCloseTreasureUI)]
    void OnAllCloseTreasureUI() => m_Dispatcher.Dispatch(Event.Close);
}
