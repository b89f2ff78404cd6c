namespace Brevant;

/// Turns slowly about axes that chance chooses.
public class RandomRotater : Component
{
    /// Degrees per frame, each -1 or 0.
    Vector3 rotateVector;

    protected override void OnFirstFrame() =>
        rotateVector = new Vector3(Dice.Random.Next(-1, 1), Dice.Random.Next(-1, 1), Dice.Random.Next(-1, 1));

    protected override void OnFrame() => Transform.Angles += rotateVector;
}
