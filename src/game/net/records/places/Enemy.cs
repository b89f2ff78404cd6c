/*
 * Holds an enemy's battle and animation values, with the enums that sort enemies by behaviour,
 * category and eyes. Two static helpers work on NewFlag: one looks for new enemies, the other
 * moves them to the front. The sort changes the caller's array in place and, as Array.Sort is
 * unstable, may reorder enemies whose flags are equal.
 */
namespace Brevant.Net;

/// <summary>An enemy with all that his battle needs.</summary>
[Serializable]
[InTable("enemies", "EyeType AnimSpeed AnimRotateSpeed AnimReverseProp SpeedClearTime")]
public class Enemy
{
    public long EnemyId;
    public string Name;
    public int GiftItemId;
    public int Level;
    public int Exp;
    public EnemyEyeType EyeType;
    public string EyeTypeLabel;
    /// <summary>
    /// Independent of EnemyCategory: the one tells Normal from Boss, the other Normal from Local,
    /// so an enemy has a value of each.
    /// </summary>
    public EnemyBehaviorType BehaviorType;
    public EnemyCategory EnemyCategory;
    public int SpeedClearTime;
    public int HitPoint;
    public int Attack;
    public float AttackFrequency;
    public float OffsettableTime;
    public float Speed;
    public float DownTimeMin;
    public float DownTimeMax;
    public float DistanceMin;
    public float DistanceMax;
    public float AnimRotateSpeed;
    public float AnimReverseProp;
    public float AnimSpeed;
    public float AnimMotionScale;
    public int TargetBehaviorType;
    public float TargetATerm;
    public float TargetASpeed;
    public float TargetBTerm;
    public float TargetBSpeed;
    public float EnemyRotAnimSpeed;
    public float BossEnemyRotAnimSpeed;
    public float ChargeInterval;
    public float ChargingMoveSpeed;
    public float FirstAttackSeconds;
    public float AttackInterval;
    public int[] SparkIds;
    public int EnemyBasicParameterId;
    public bool NewFlag;
    public int TimeLimit;
    public DateTime StartAt;
    public DateTime EndAt;

    /// <summary>
    /// Stops at the first new enemy. An empty array gives false; a null one throws.
    /// </summary>
    public static bool ContainNewEnemy(Enemy[] enemies) => enemies.Any(enemy => enemy.NewFlag);

    /// <summary>Puts new enemies first.</summary>
    public static void SortOrderNewEnemy(Enemy[] enemies) =>
        Array.Sort(enemies, (a, b) => b.NewFlag.CompareTo(a.NewFlag));
}

public enum EnemyBehaviorType
{
    Normal = 1,
    Boss = 2,
}

public enum EnemyCategory
{
    Normal = 1,
    Local = 2,
}

/// <summary>The look of his eyes.</summary>
public enum EnemyEyeType
{
    Mad = 1,
    Rager = 2,
    Killer = 3,
    Death = 4,
    Eater = 5,
    /// <summary>
    /// From here to 20 the number in the name equals the value; 1 to 5 have names of their own.
    /// </summary>
    Normal6 = 6,
    Normal7 = 7,
    Normal8 = 8,
    Normal9 = 9,
    Normal10 = 10,
    Normal11 = 11,
    Normal12 = 12,
    Normal13 = 13,
    Normal14 = 14,
    Normal15 = 15,
    Normal16 = 16,
    Normal17 = 17,
    Normal18 = 18,
    Normal19 = 19,
    Normal20 = 20,
    /// <summary>
    /// Boss eyes start at 101: the value is 100 plus the number in the name, so Boss7 is 107.
    /// </summary>
    Boss1 = 101,
    Boss2 = 102,
    Boss3 = 103,
    Boss4 = 104,
    Boss5 = 105,
    Boss6 = 106,
    Boss7 = 107,
    Boss8 = 108,
    Boss9 = 109,
    Boss10 = 110,
    Boss11 = 111,
    Boss12 = 112,
    Boss13 = 113,
    Boss14 = 114,
    Boss15 = 115,
    Boss16 = 116,
    Boss17 = 117,
    Boss18 = 118,
    Boss19 = 119,
    Boss20 = 120,
}
