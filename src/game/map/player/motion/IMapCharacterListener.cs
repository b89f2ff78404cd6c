/// <summary>Receives events of the robot on the map.</summary>
public interface IMapCharacterListener
{
    /// <summary>The robot stands still after having moved.</summary>
    void Idle();
    void Move();

    /// <summary>The player tapped it.</summary>
    void Touch();
}
