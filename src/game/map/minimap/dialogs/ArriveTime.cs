using Brevant.Net;

namespace Brevant;

/// <summary>Estimates how long the robot takes to a place, at the top speed to which the player has trained it.</summary>
public static class ArriveTime
{
    const float MinuteMin = 1,
        MinuteMax = 120;

    /// <summary>The robot's way is longer than the straight line by this factor.</summary>
    const float BufferRatio = 2;
    const float MetresPerMinute = 1000f / 60;

    public static string Text(LatLng from, LatLng to)
    {
        var metres = MapMathUtil.CalculateDistance(from, to, out _, out _);
        return Text((float)(metres / (MaxSpeed * MetresPerMinute)) * BufferRatio);
    }

    public static string Text(float minutes) =>
        MessageDataManager.I.GetMessage(
            minutes >= MinuteMax ? MessageId.MapData.MiniMapArriveTimerOverMaxTimeFormat
                : minutes < MinuteMin ? MessageId.MapData.MiniMapArriveTimerLowerMinTimeFormat
                : MessageId.MapData.MiniMapArriveTimerTimeFormat,
            (int)Math.Clamp(minutes, MinuteMin, MinuteMax)
        );

    /// <summary>Kilometres an hour.</summary>
    static float MaxSpeed
    {
        get
        {
            var points = UserManager.I.UserDataSet!.UserParameter!.MaxMovingSpeed;
            var share = Math.Clamp((float)points / Skill.SkillPointMax, 0, 1);
            return float.Lerp(Skill.ParameterMin, Skill.ParameterMax, share);
        }
    }

    static UserParameterInfo Skill => MasterDataManager.I.FindUserParamter(UserParameterType.MaxMovingSpeed)!;

    /// <summary>How many times as quick as an untrained robot the player's is.</summary>
    internal static float Training => MaxSpeed / Skill.ParameterMin;
}
