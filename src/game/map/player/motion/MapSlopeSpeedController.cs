using Brevant.Net;

/// <summary>Makes the robot faster downhill and slower uphill. Angles are in degrees, positive downhill; speeds are in kilometres an hour.</summary>
public class MapSlopeSpeedController : Component
{
    /// <summary>On nearly flat ground the gained or lost speed is reset when it is less than this share of the speed.</summary>
    const float m_IgnoreVelRate = 0.25f;

    float m_SpeedRangeMaxCoef = 2,
        m_SpeedRangeMinCoef = 0.2f,
        m_LimitSpeed = 500;
    float m_IgnoreAscendAngle = 2,
        m_IgnoreDiscendAngle = 2,
        m_AscendMaxAngleX = 45,
        m_DiscendMaxAngleX = 45,
        m_AfterGlowAngle = 10;
    float m_AddVelCoef = 5,
        m_SubVelCoef = 70,
        m_AfterGlowVelCoef = 40,
        m_AngleWeight = 1;
    SecureFloat m_AddVel;
    float m_LastAddVel,
        m_PrevSpeed;

    /// <summary>The angle from which on a steeper slope doesn't slow the robot down any further.</summary>
    public float AscendMaxAngleX => m_AscendMaxAngleX;
    public float DiscendMaxAngleX => m_DiscendMaxAngleX;
    public float LimitSpeed => m_LimitSpeed;

    public void Initialize()
    {
        m_SpeedRangeMaxCoef = MapConstant.Get("SpeedRangeMaxCoef", m_SpeedRangeMaxCoef);
        m_SpeedRangeMinCoef = MapConstant.Get("SpeedRangeMinCoef", m_SpeedRangeMinCoef);
        m_LimitSpeed = MapConstant.Get("LimitSpeed", m_LimitSpeed);
        m_IgnoreAscendAngle = MapConstant.Get("IgnoreAscendAngle", m_IgnoreAscendAngle);
        m_IgnoreDiscendAngle = MapConstant.Get("IgnoreDiscendAngle", m_IgnoreDiscendAngle);
        m_AscendMaxAngleX = MapConstant.Get("AscendMaxAngleX", m_AscendMaxAngleX);
        m_DiscendMaxAngleX = MapConstant.Get("DiscendMaxAngleX", m_DiscendMaxAngleX);
        m_AfterGlowAngle = MapConstant.Get("AfterGlowAngle", m_AfterGlowAngle);
        m_AddVelCoef = MapConstant.Get("AddVelCoef", m_AddVelCoef);
        m_SubVelCoef = MapConstant.Get("SubVelCoef", m_SubVelCoef);
        m_AfterGlowVelCoef = MapConstant.Get("AfterGlowVelCoef", m_AfterGlowVelCoef);
        m_AngleWeight = MapConstant.Get("AngleWeight", m_AngleWeight);
    }

    public void ApplyLeg(Equipment leg)
    {
        m_LimitSpeed = leg.SpeedLimit;
        m_SpeedRangeMinCoef = leg.SpeedRangeMinCoef / 100f;
    }

    /// <summary>The least speed on a slope of this angle, which is positive uphill here.</summary>
    public float GetApscendMaxSpeed(float angle, float speed) =>
        float.Lerp(speed, GetMinSpeed(speed), MathF.Min(1, angle / m_AscendMaxAngleX));

    /// <summary>The highest speed on a slope of this angle. It is below `speed` for a negative angle, which leads uphill.</summary>
    public float GetDiscendMaxSpeed(float angle, float speed) =>
        float.Lerp(speed, speed * m_SpeedRangeMaxCoef, MathF.Min(1, angle / m_DiscendMaxAngleX));

    public float GetMinSpeed(float speed) => speed * m_SpeedRangeMinCoef;

    /// <summary>Changes the speed that the player asks for into the one that the slope allows.</summary>
    public void ApplyAccel(float angle, ref float speed)
    {
        var wanted = speed;
        var gathered = m_AddVel.Value;
        if (
            angle != 0
            && -m_IgnoreAscendAngle < angle
            && angle < m_IgnoreDiscendAngle
            && gathered < wanted * m_IgnoreVelRate
        )
        {
            m_PrevSpeed = wanted;
            m_AddVel.Value = 0;
            return;
        }
        if (MathF.Abs(angle) < m_AfterGlowAngle)
        {
            var target = GetDiscendMaxSpeed(angle, wanted);
            var rest = target - (wanted + gathered);
            speed = wanted + gathered + Clock.Delta * m_AfterGlowVelCoef * (rest < 0 ? -1 : 1);
            if (rest >= 0 ? speed >= target : speed < target)
                speed = target;
            m_PrevSpeed = speed;
            m_AddVel.Value = speed - wanted;
            return;
        }
        speed = angle > 0 ? RollDown(angle, wanted, ref gathered) : ClimbUp(-angle, wanted, ref gathered);
        m_PrevSpeed = speed;
        var isBrakedToTheFull = angle < 0 && gathered < 0 && wanted < -gathered;
        m_AddVel.Value = isBrakedToTheFull ? gathered : speed - wanted;
        if (speed > 0)
            m_LastAddVel = m_AddVel.Value;
    }

    /// <summary>Resets the speed that the robot has gained or lost. Call it when the robot stands.</summary>
    public void ResetPoint()
    {
        m_AddVel.Value = 0;
        m_PrevSpeed = 0;
    }

    float RollDown(float angle, float wanted, ref float gathered)
    {
        gathered += m_AddVelCoef * Clock.Delta * (m_AngleWeight == 0 ? angle : angle / m_AngleWeight);
        return MathF.Min(wanted + gathered, m_LimitSpeed);
    }

    /// <summary>A robot that has stopped on the slope continues with the speed that it had lost before.</summary>
    float ClimbUp(float angle, float wanted, ref float gathered)
    {
        if (m_PrevSpeed == 0 && m_LastAddVel < 0)
            gathered = m_LastAddVel;
        gathered -= Clock.Delta * m_SubVelCoef;
        return MathF.Max(wanted + gathered, GetApscendMaxSpeed(angle, wanted));
    }
}
