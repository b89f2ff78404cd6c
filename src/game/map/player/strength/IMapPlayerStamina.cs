/// <summary>How tired the robot is.</summary>
public interface IMapPlayerStamina
{
    float Amount { get; }
    int Limit { get; }
    bool IsStaminaMax { get; }

    /// <summary>Below these shares of `Limit` it is low, and critical.</summary>
    SecureFloat CautionRate { get; }
    SecureFloat DangerRate { get; }

    /// <summary>Call it after a rank-up: the user's record holds new values.</summary>
    void EndRankUp();
}
