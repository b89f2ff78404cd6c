/// Receives events of the robot on the map.
public interface IMapCharacterListener
{
    /// The robot stands still after having moved.
    void Idle();
    void Move();

    /// The player tapped it.
    void Touch();
}
