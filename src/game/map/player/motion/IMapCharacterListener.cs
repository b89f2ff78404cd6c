/// <summary>Receives events of the robot on the map.</summary>
public interface IMapCharacterListener
{
    /// <summary>Called when the robot stops.</summary>
    void Idle();
    void Move();

    /// <summary>Called when the player taps the robot.</summary>
    void Touch();
}
