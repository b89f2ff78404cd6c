/*
 * Turns slope, speed and stamina into a pitch and a time stretch for the legs' sounds. `CalcPitch`
 * does the work with the parameters of the current legs, which `OnChangeLeg` replaces, and
 * interpolates both values through `GetClampedValue`. `SetOwner` must be called before it, since
 * the slope limits come from the input.
 */
using Brevant;
using Brevant.Net;
using Map.Controller;

/// <summary>Changes the pitch of the legs' sounds: uphill, downhill, and when the robot is tired.</summary>
public class MapCharacterPitchController(MapCharacterMoveSe moveSe, RoboLowerPitchParam? pitchParam)
{
    RoboLowerPitchParam? m_LowerPitchParam = pitchParam;
    CharacterMoveInput m_Input;

    public void SetOwner(CharacterMoveInput input) => m_Input = input;

    public void OnChangeLeg(RoboLowerPitchParam? pitchParam) => m_LowerPitchParam = pitchParam;

    public void CalcPitch(float legMaxSpeed, float speed, float angle, Stamina.Color color)
    {
        // Legs without parameters leave the last pitch and stretch as they are.
        if (m_LowerPitchParam is not { } param)
            return;
        if (param.UseAngle)
        {
            var (up, down) = color switch
            {
                Stamina.Color.Red => (param.DangerMaxAnglePitch, param.DangerMinAnglePitch),
                Stamina.Color.Yellow => (param.CautionMaxAnglePitch, param.CautionMinAnglePitch),
                _ => (param.AnglePitchMax, param.AnglePitchMin),
            };
            // On flat ground a robot that isn't green gets the middle of its two pitches: 0.9
            // uphill and 0.7 downhill give 0.8.
            var flat = color == Stamina.Color.Green ? 1 : (up + down) / 2;
            // Uphill angles are negative here, so the ascent limit is negated to form the lower
            // end.
            moveSe.ApplyPitch(
                GetClampedValue(-m_Input.AscendMaxAngle, up, 0, flat, m_Input.DiscendMaxAngleX, down, angle)
            );
        }
        // The stretch is 1 at the legs' top speed. With a top speed of 10, a lower range of 4 and
        // a minimum of 0.8, a speed of 8 gives 0.9.
        if (param.UseSpeed && SoundManager.IsValid())
            SoundManager.I.SeTimeStretch?.Set(
                GetClampedValue(
                    legMaxSpeed - param.LowerRange,
                    param.TimeStretchMin,
                    legMaxSpeed,
                    1,
                    legMaxSpeed + param.UpperRange,
                    param.TimeStretchMax,
                    speed
                )
            );
    }

    /// <summary>The value at `x` on the line through three points, which is constant beyond its ends.</summary>
    public static float GetClampedValue(float x0, float y0, float x1, float y1, float x2, float y2, float x) =>
        x <= x0 ? y0
        : x <= x1 ? float.Lerp(y0, y1, (x - x0) / (x1 - x0))
        : x < x2 ? float.Lerp(y1, y2, (x - x1) / (x2 - x1))
        : y2;
}
