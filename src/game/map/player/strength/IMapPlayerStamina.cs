/// <summary>The charge of the robot's battery.</summary>
public interface IMapPlayerStamina
{
    float Amount { get; }
    int Limit { get; }
    bool IsStaminaMax { get; }

    /// <summary>The shares of `Limit` below which the charge is low, and critical.</summary>
    SecureFloat CautionRate { get; }
    SecureFloat DangerRate { get; }

    /// <summary>Takes over the new values of the user's record. Call it after a rank-up.</summary>
    void EndRankUp();
}
