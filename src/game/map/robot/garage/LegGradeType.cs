namespace Brevant;

/// What legs are good at, in letters.
public enum LegGradeType
{
    Durability = 0,
    Speed = 1,
    Flexibility = 2,
    Elevation = 3,
}
