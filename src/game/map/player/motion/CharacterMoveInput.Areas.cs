using Brevant;
using Brevant.Net;

namespace Map.Controller;

// Areas where the robot can't go: too far out on the water, ground that isn't drawn yet, unknown land, and what a story forbids.
public partial class CharacterMoveInput
{
    /// <summary>Seconds.</summary>
    const float WarterClosedRequestInterval = 10;
    const int DirectionsAround = 8;

    /// <summary>The warning closes when the robot has come back by this many metres.</summary>
    const float ProhibitedEdge = 5;

    float m_WaterClosedRequestTimer;
    bool m_IsEnteredProhibitArea,
        m_IsUnknownArea;
    bool m_IsPaintedPos = true;

    /// <summary>The place where the ground wasn't drawn yet when the robot came to it.</summary>
    LatLng? m_NotPaintLatLng;

    Vector3 m_LimitMoveCenter;

    /// <summary>World units; 0 for none.</summary>
    SecureFloat m_LimitMoveDistance;

    bool IsPainted(Vector3 place)
    {
        if (IsInside)
            return true;
        var isPainted = Coord.DidPaintPos(place);
        m_NotPaintLatLng = isPainted ? null : Coord.FromVector3ToLatLng(place, true);
        if (isPainted != m_IsPaintedPos)
            m_Dispatcher.Dispatch(isPainted ? Event.LeaveNonTerrainArea : Event.NearNonTerrainArea);
        return m_IsPaintedPos = isPainted;
    }

    bool IsBeyondLimit(Vector3 place) => IsOutside(place, m_LimitMoveDistance.Value);

    bool IsAtLimitEdge() => IsOutside(m_Character.Transform.Position, m_LimitMoveDistance.Value * LimitEdge);

    bool IsOutside(Vector3 place, float distance) =>
        distance > 0
        && (
            MathF.Abs(place.X - m_LimitMoveCenter.X) >= distance || MathF.Abs(place.Z - m_LimitMoveCenter.Z) >= distance
        );

    bool EntersUnknownArea(Vector3 place)
    {
        var isUnknown = DestinationListener?.IsInUnknownArea(place) == true;
        if (isUnknown != m_IsUnknownArea)
            m_Dispatcher.Dispatch(isUnknown ? Event.NearUnknownArea : Event.LeaveUnknownArea);
        return m_IsUnknownArea = isUnknown;
    }

    /// <summary>Returns false where the legs can't carry the robot farther from the shore. `target` is lowered as the robot sinks.</summary>
    bool WalkOnWater(ref Vector3 target, float ground)
    {
        if (m_Mgr.FootFieldType == FieldType.None)
            return true;
        if (!IsOnWater)
        {
            if (SinkInfo.LastEnterWaterLatLng is not null)
                SinkInfo.ResetLastEnterPos();
            return true;
        }
        if (SinkInfo.LastEnterWaterLatLng is not { } entry)
        {
            if (IsAroundWater(target))
                SinkInfo.SetLastEnterPos(Coord.FromVector3ToLatLng(target, true));
            return true;
        }
        // The shore's world position is calculated anew each time, since the world's origin moves.
        var shore = Coord.FromLatLngToVector3(entry, true);
        var before = DistanceFrom(shore, Position);
        SinkInfo.UpdateMoveWaterDistance(DistanceFrom(shore, target));
        if (SinkInfo.CanWalkWaterRadius >= SinkInfo.MoveWaterDistance)
        {
            CheckProhibitedArea(false);
            return true;
        }
        m_Dispatcher.Dispatch(Event.ApplyWaterPinch, SinkRate);
        m_Dispatcher.Dispatch(Event.ApplySink, new MoveWaterParam(SinkRate, ground));
        target.Y = GetSinkingPosY(ground);
        var isTooFar =
            SinkInfo.MoveWaterDistance > (LegEquipment?.DistanceForWater ?? 0) && SinkInfo.MoveWaterDistance > before;
        if (isTooFar)
            RequestGetWaterClosedTalk();
        var isAtEnd = SinkInfo.MoveWaterDistance > (LegEquipment?.DistanceForWater ?? 0) - ProhibitedEdge;
        CheckProhibitedArea(isTooFar || m_IsEnteredProhibitArea && isAtEnd);
        return !isTooFar;
    }

    float DistanceFrom(Vector3 shore, Vector3 place) => ((place - shore) with { Y = 0 }).Length() / m_MapScale.X;

    /// <summary>True where nothing but water lies round the place, as far as the radar reaches and the legs carry the robot without sinking.</summary>
    public bool IsAroundWater(Vector3 center)
    {
        var radius = MathF.Min(m_Mgr.RadarRadius, SinkInfo.CanWalkWaterRadius * m_MapScale.X);
        var way = (m_Character.Transform.Forward with { Y = 0 }).Unit() * radius;
        for (var part = 0; part < DirectionsAround; part++)
        {
            var turn = Rotations.FromAngles(new Vector3(0, part * 360f / DirectionsAround, 0));
            if (
                GoogleMapManager.GetTopFootType(center + Vector3.Transform(way, turn))
                is not (FieldType.Water or FieldType.None)
            )
                return false;
        }
        return true;
    }

    public float GetSinkingPosY(float ground) => ground - m_CharaHeight * SinkRate;

    /// <summary>Warns if the robot would sink here. Call it after moving the robot from outside.</summary>
    public void ApplyCurrentSinkCondition()
    {
        var isSinking = SinkInfo.CanWalkWaterRadius < SinkInfo.MoveWaterDistance;
        var isTooFar = isSinking && SinkInfo.MoveWaterDistance > (LegEquipment?.DistanceForWater ?? 0);
        if (isSinking)
            m_Dispatcher.Dispatch(Event.ApplyWaterPinch, SinkRate);
        if (isTooFar)
            RequestGetWaterClosedTalk();
        CheckProhibitedArea(isTooFar);
    }

    public void SetLastEnterWaterPosition(LatLng charaLatLng, LatLng lastEnterLatLng, bool doUpdateSinkInfo)
    {
        SinkInfo.SetLastEnterPos(lastEnterLatLng);
        if (doUpdateSinkInfo)
            SinkInfo.UpdateMoveWaterDistance(
                DistanceFrom(SinkInfo.LastEnterWaterPos, Coord.FromLatLngToVector3(charaLatLng, true))
            );
    }

    /// <summary>Restores a robot that was on the water when the player left the game. The server only knows its depth, and its last reported place ashore. The shore is therefore assumed on the line between the two places, at the distance that belongs to the depth.</summary>
    internal void ReturnToWater(LatLng here, LatLng ashore, float depth)
    {
        var way = DistanceFrom(Coord.FromLatLngToVector3(ashore, true), Coord.FromLatLngToVector3(here, true));
        var share = way > 0 ? Math.Min(SinkInfo.DistanceAt(depth) / way, 1) : 0;
        var shore = new LatLng(double.Lerp(here.Lat, ashore.Lat, share), double.Lerp(here.Lng, ashore.Lng, share));
        SetLastEnterWaterPosition(here, shore, true);
    }

    public void EndJump(LatLng latLng)
    {
        SinkInfo.ResetLastEnterPos();
        if (IsAroundWater(Coord.FromLatLngToVector3(latLng, true)))
            SinkInfo.SetLastEnterPos(latLng);
    }

    void UpdateSinkEffect() =>
        m_Mgr.SinkEffectController?.Update(
            SinkRate,
            GoogleMapManager.GetObjectPosFromTerrain(m_Character.Transform.Position).Y
        );

    void CheckProhibitedArea(bool isEnter)
    {
        if (m_IsEnteredProhibitArea == isEnter)
            return;
        m_IsEnteredProhibitArea = isEnter;
        m_Dispatcher.Dispatch(isEnter ? Event.NearProhibitedArea : Event.LeaveProhibitedArea);
        var (place, sinkRate, distance) = (m_Character.Transform.Position, SinkRate, SinkInfo.MoveWaterDistance);
        if (
            isEnter
            && MapTips.ShowOnce(
                DividedTutorialFlag.CanNotGoAnymoreOnWater,
                m_Dispatcher,
                m_Mgr.MapTipsData?.FirstCanNotGoAnymoreOnWaterTips,
                () =>
                {
                    CheckStoodStill(place, sinkRate, distance);
                    m_Dispatcher.Dispatch(Event.CloseTips);
                }
            )
        )
            m_Dispatcher.Dispatch(Event.OpenTips);
    }

    /// <summary>Nothing may move or sink the robot while a tip is open. The log tells when something did.</summary>
    void CheckStoodStill(Vector3 place, float sinkRate, float distance)
    {
        var now = m_Character.Transform.Position;
        if (
            Vector3.Distance(now, place) > 1
            || SinkRate - sinkRate > 0.1f
            || SinkInfo.MoveWaterDistance - distance > 0.1f
        )
            AppLog.Map.Error(
                $"[7588]m_PopTipsLatLng->{Coord.FromVector3ToLatLng(place, true)},m_PopTipsSinkRate->{sinkRate},m_PopTipsMoveWaterDistance->{distance},curLatLng->{Coord.FromVector3ToLatLng(now, true)},curSinkRate->{SinkRate},curMoveWaterDistance->{SinkInfo.MoveWaterDistance}"
            );
    }

    void RequestGetWaterClosedTalk()
    {
        if (m_WaterClosedRequestTimer > 0)
            return;
        m_WaterClosedRequestTimer = WarterClosedRequestInterval;
        MapNetworkGetMapGeneralTalk.Request(new() { GeneralTalkType = MapGeneralTalkType.WaterClosed });
    }
}
