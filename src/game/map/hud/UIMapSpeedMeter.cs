/*
 * Turns the move and idle events into a needle angle and a whole number. Init must bind the
 * component before either handler can run, and both handlers end in Show.
 */
using Map.Controller;
using Quorix.SimpleEvent;

/// <summary>Shows the robot's speed.</summary>
public class UIMapSpeedMeter : Component
{
    const float POINTER_ANGLE_MAX = 240,
        SPEED_MAX = 400;

    Transform m_MeterPointer;
    Text m_SpeedLabel;

    float m_Speed;
    int m_Shown;

    public void Init(IDispatcher dispatcher) => dispatcher.Bind(this);

    /// <summary>Smooths the speed: each step covers half of the difference.</summary>
    [EventHandler(CharacterMoveInput.InputEvent.Move)]
    void SetMeter(CharacterMoveInput.InputMoveParam param)
    {
        // Starting from 0, two events of speed 100 give 50, then 75.
        m_Speed = (m_Speed + param.Speed) / 2;
        Show(m_Speed);
    }

    [EventHandler(CharacterMoveInput.InputEvent.Idle)]
    void SetIdle() => Show(0);

    void Show(float speed)
    {
        // Speed 200 turns the needle to -120; above 400 it rests at -240 while the number still
        // climbs.
        m_MeterPointer.LocalAngles = new Vector3(0, 0, -POINTER_ANGLE_MAX * Math.Clamp(speed / SPEED_MAX, 0, 1));
        if ((int)speed == m_Shown)
            return;
        m_Shown = (int)speed;
        m_SpeedLabel.Value = m_Shown.ToString();
    }
}
