/*
 * Compares the robot's place with what the default legs can bear and dispatches events for tips
 * and warnings. `Check` first offers the picture tips, then passes the place and the state of the
 * legs to one `Caution` for water and one for high land. Each `Caution` remembers what it has
 * reported, so that events go out on changes only. `OnChangeLeg` clears that memory where it no
 * longer fits.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>Warns where the first legs, which never break, couldn't carry the robot: far out on the water and high up.</summary>
public class MapPlayerEventCheck(IDispatcher dispatcher, CharacterMoveInput input, ILegDurabilityController durability)
{
    public enum Event
    {
        AlertSink = 0,
        DangerSink = 1,
        HideSink = 2,
        AlertHighLand = 3,
        DangerHighLand = 4,
        HideHighLand = 5,
        ChangeParts = 6,
        OpenDirtyTips = 7,
        CloseDirtyTips = 8,
    }

    /// <summary>
    /// `OnChangeLeg` sets `IsDanger` only together with `IsAlert`.
    /// </summary>
    public readonly record struct ChangeLegParam(Equipment LegEquipment, bool IsDanger, bool IsAlert);

    /// <summary>Metres.</summary>
    readonly float m_HighLandTipsHeight = MapConstant.Get("HighLandTipsHeight", 1400),
        m_WaterSinkTipsDistance = MapConstant.Get("WaterSinkTipsDistance", 100);

    readonly Caution m_Water = new(
        dispatcher,
        Event.AlertSink,
        Event.DangerSink,
        Event.HideSink,
        MapGeneralTalkType.WaterWastage
    );
    readonly Caution m_HighLand = new(
        dispatcher,
        Event.AlertHighLand,
        Event.DangerHighLand,
        Event.HideHighLand,
        MapGeneralTalkType.HighlandWastage
    );

    static Equipment? DefaultLeg =>
        MasterDataManager.I.FindEquipment(EquipmentType.Leg, MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID);

    /// <summary>
    /// False as well when the default leg isn't found, since a comparison with null is false. The
    /// limit itself is still allowed: with 200, a distance of 200 gives false and 201 gives true.
    /// </summary>
    public static bool IsOverDefaultLegDistanceForWater(int distance) => DefaultLeg?.DistanceForWater < distance;

    public static bool IsOverDefaultLegElevation(int elevation) => DefaultLeg?.Elevation < elevation;

    /// <summary>
    /// The cast drops the fraction, so 200.9 metres don't yet exceed a limit of 200.
    /// </summary>
    bool IsOverCautionSinkArea =>
        input.IsOnWater && IsOverDefaultLegDistanceForWater((int)input.SinkInfo.MoveWaterDistance);
    bool IsOverCautionHighLand => IsOverDefaultLegElevation(input.ElevationInfo.CurrentElevation.Value);

    /// <summary>True when the robot wears the last pair of its kind of legs, and that is worn.</summary>
    bool IsDangerLeg => durability.CurrentLeg?.Amount == 1 && durability.IsCaution;

    /// <summary>Called after each step.</summary>
    public void Check()
    {
        if (input.IsOnWater && input.SinkInfo.MoveWaterDistance > m_WaterSinkTipsDistance)
            ShowTips(DividedTutorialFlag.WaterSinkDirty, input.PlayerListener.MapTipsData?.FirstSinkTips);
        if (input.ElevationInfo.CurrentElevation.Value > m_HighLandTipsHeight)
            ShowTips(DividedTutorialFlag.HighLandDirty, input.PlayerListener.MapTipsData?.FirstHighLandTips);
        // The tips above appear with the default legs too; only the warnings end here.
        if (IsDefault(input.LegEquipment))
            return;
        m_Water.Check(IsOverCautionSinkArea, IsDangerLeg);
        m_HighLand.Check(IsOverCautionHighLand, IsDangerLeg);
    }

    public void OnChangeLeg(Equipment leg)
    {
        var isAlert = !IsDefault(leg) && (input.IsOnWater ? IsOverCautionSinkArea : IsOverCautionHighLand);
        // A warning is forgotten with the default legs, or when the robot is in the other kind of
        // place. The warning for the present place keeps its state, so `Check` doesn't repeat it
        // after a change between other legs.
        if (IsDefault(leg) || !input.IsOnWater)
            m_Water.Forget();
        if (IsDefault(leg) || input.IsOnWater)
            m_HighLand.Forget();
        dispatcher.Dispatch(Event.ChangeParts, new ChangeLegParam(leg, isAlert && IsDangerLeg, isAlert));
    }

    /// <summary>
    /// Sends `HideSink` only if the water warning is on. The next `Check` raises it again if the
    /// robot is still too far out.
    /// </summary>
    public void HideCautionSink() => m_Water.Check(false, false);

    static bool IsDefault(Equipment? leg) =>
        leg is null || leg.EquipmentId == MapPlayerLegDurabilityController.DEFAULT_LEG_EQUIPMENT_ID;

    void ShowTips(DividedTutorialFlag flag, string[]? pictures)
    {
        if (MapTips.ShowOnce(flag, dispatcher, pictures, () => dispatcher.Dispatch(Event.CloseDirtyTips)))
            dispatcher.Dispatch(Event.OpenDirtyTips);
    }

    /// <summary>One kind of warning, shown as long as the robot is in such a place.</summary>
    class Caution(IDispatcher dispatcher, Event alert, Event danger, Event hide, MapGeneralTalkType talk)
    {
        bool m_IsInside,
            m_IsDanger;

        public void Check(bool isInside, bool isDangerLeg)
        {
            // On entering, the alert goes out before a danger event from the same call.
            if (isInside != m_IsInside)
                dispatcher.Dispatch(isInside ? alert : hide);
            m_IsInside = isInside;
            // Leaving resets the danger, so that it is reported once per stay and again on the
            // next one. Within a stay it isn't withdrawn when the legs get better.
            if (!isInside)
                m_IsDanger = false;
            else if (isDangerLeg && !m_IsDanger)
            {
                m_IsDanger = true;
                dispatcher.Dispatch(danger);
                MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = talk });
            }
        }

        /// <summary>
        /// Dispatches no hide event, unlike a `Check` with false. The next `Check` inside such a
        /// place sends the alert anew.
        /// </summary>
        public void Forget() => m_IsInside = m_IsDanger = false;
    }
}
