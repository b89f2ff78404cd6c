namespace Brevant;

/// <summary>What legs are good at, in letters.</summary>
public enum LegGradeType
{
    Durability = 0,
    Speed = 1,
    Flexibility = 2,
    Elevation = 3,
}
