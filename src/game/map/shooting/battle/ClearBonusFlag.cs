using Brevant.Net;

/// <summary>What a battle earned beside the victory; each kind counts once.</summary>
public class ClearBonusFlag
{
    readonly List<BattleBonus> BonusFlagList = [];

    public BattleBonus[] BonusFlag => [.. BonusFlagList];
    public bool IsSpeedClear => BonusFlagList.Exists(bonus => bonus.Sloutly == BattleBonusType.Speed);

    public void Add(BattleBonusType type)
    {
        if (!BonusFlagList.Exists(bonus => bonus.Sloutly == type))
            BonusFlagList.Add(new BattleBonus { Sloutly = type });
    }

    public void Clear() => BonusFlagList.Clear();
}
