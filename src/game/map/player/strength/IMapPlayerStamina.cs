/// How tired the robot is.
public interface IMapPlayerStamina
{
    float Amount { get; }
    int Limit { get; }
    bool IsStaminaMax { get; }

    /// Below these shares of `Limit` it is low, and critical.
    SecureFloat CautionRate { get; }
    SecureFloat DangerRate { get; }

    /// Call it after a rank-up: the user's record holds new values.
    void EndRankUp();
}
