using Brevant;
using Brevant.Net;
using static Map.Controller.CharacterMoveInput;

/// <summary>The robot's battery, with fractions. The user's record holds only whole numbers.</summary>
public class MapPlayerStamina : IMapPlayerStamina
{
    readonly MapPlayerMovementController m_Movement;
    SecureFloat m_Amount;

    public int Limit { get; private set; }
    public SecureFloat CautionRate { get; } = new(MapConstant.Get("StaminaCautionRate", 0));
    public SecureFloat DangerRate { get; } = new(MapConstant.Get("StaminaDangerRate", 0));

    /// <summary>The time from which the battery charges by itself.</summary>
    public DateTime RecoveryStartAt { get; set; }

    static Stamina Record => UserManager.I.UserDataSet!.Stamina!;

    public MapPlayerStamina(MapPlayerMovementController movement)
    {
        m_Movement = movement;
        RecoveryStartAt = Record.RecoveryStartedAt;
        EndRankUp();
    }

    /// <summary>The battery's charge, never above `Limit`.</summary>
    public float Amount
    {
        get => m_Amount.Value;
        set
        {
            m_Amount.Value = Math.Clamp(value, 0, Limit);
            Record.Amount = (int)Amount;
        }
    }
    public bool IsStaminaMax => Amount >= Limit;

    public void AddMovementDistance(AddUserMovementParam step)
    {
        if (UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.StartEpisodeConsumingStamina))
            Amount -=
                step.MoveDistance.Value
                * m_Movement.StaminaConsumptionCoefficients.GetValueOrDefault(step.FieldType)
                * Record.ConsumptionCoef;
    }

    public void AddStaminaAmount(int value) => Amount += value;

    public void OnRecoverByJem() => Amount = Limit;

    /// <summary>Takes over the server's values of the battery. A fraction above them stays.</summary>
    public void SyncStamina(Stamina? stamina)
    {
        if (stamina is null)
            return;
        if (stamina.Amount != (int)Amount)
            Amount = stamina.Amount;
        RecoveryStartAt = stamina.RecoveryStartedAt;
    }

    public void EndRankUp()
    {
        Limit = Record.Limit;
        Amount = Record.Amount;
    }
}
