namespace Brevant;

/// <summary>Turns slowly about axes that chance chooses.</summary>
public class RandomRotater : Component
{
    /// <summary>Degrees per frame, each -1 or 0.</summary>
    Vector3 rotateVector;

    protected override void OnFirstFrame() =>
        rotateVector = new Vector3(Dice.Random.Next(-1, 1), Dice.Random.Next(-1, 1), Dice.Random.Next(-1, 1));

    protected override void OnFrame() => Transform.Angles += rotateVector;
}
