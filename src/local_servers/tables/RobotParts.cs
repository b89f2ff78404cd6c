/*
 * Makes the list of all robot parts out of four tables. `Read` crosses bodies with arms, adds the
 * legs, which `Grade` rates from their numbers, and then the remaining parts. Only when the list
 * is whole does it check that each kind in `Kinds` has a number 1, and give every part its level
 * and model number.
 */
using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Tables;

/// <summary>The parts of the robot. Every body comes with every pair of arms; the grades follow from the numbers.</summary>
static class RobotParts
{
    /// <summary>How many are drawn. Players' bodies are known by the order of their rows, as their models are.</summary>
    const int Bodies = 6,
        Arms = 4;

    /// <summary>Pictures, motions and sounds know a model by its number: the kind, and the part's own.</summary>
    const int ModelsOfKind = 1_000_000;

    static readonly (EquipmentType Type, string Name, bool Removable)[] Names =
    [
        (EquipmentType.Body, "からだ", false),
        (EquipmentType.Leg, "あし", false),
        (EquipmentType.Accessory, "あたま", false),
        (EquipmentType.Eye, "目", true),
        (EquipmentType.Mouth, "口", true),
        (EquipmentType.Backpack, "リュック", true),
        (EquipmentType.Pattern, "もよう", false),
    ];

    /// <summary>
    /// Must stay below `Names`: static fields are filled in the order of the text, and `Names`
    /// would still be null here. Only legs can be held more than once, up to 99.
    /// </summary>
    public static readonly EquipmentInfo[] Kinds =
    [
        .. Names.Select(kind => new EquipmentInfo
        {
            EquipmentType = kind.Type,
            Name = kind.Name,
            Removable = kind.Removable,
            MultiplePossession = kind.Type == EquipmentType.Leg,
            MaxPossessionNum = kind.Type == EquipmentType.Leg ? 99u : 1u,
            StartAt = new DateTime(2000, 1, 1),
            EndAt = new DateTime(2100, 1, 1),
        }),
    ];

    public static Equipment[] Read(CsvTable bodies, CsvTable arms, CsvTable legs, CsvTable parts)
    {
        var made = new List<Equipment>();
        // Arms are the outer loop, so numbers 1 to 6 are all bodies with the first arms, 7 to 12
        // the same bodies with the second. Swapping the loops or reordering rows would give known
        // numbers to other bodies.
        foreach (var arm in arms.OfLength(Arms).Rows)
        foreach (var body in bodies.OfLength(Bodies).Rows)
            made.Add(
                body.Read<Equipment>(
                    (part, _) =>
                    {
                        part.EquipmentType = EquipmentType.Body;
                        // The part joins the list only after this, hence the 1. Number 8 gets
                        // group 2: (8 - 1) % 6 + 1, the second body whatever its arms.
                        part.EquipmentId = made.Count + 1;
                        part.GroupNo = (part.EquipmentId - 1) % Bodies + 1;
                        if (arm != arms.Rows[0])
                            part.Name += $"＋{arm["Name"]}";
                    }
                )
            );
        made.AddRange(legs.With(Garage.FirstLegId).Read<Equipment>(Grade));
        HashSet<(EquipmentType, int)> known = [];
        made.AddRange(
            parts.Read<Equipment>(
                (part, row) =>
                {
                    // Kind and number count together: an Eye 1 and a Mouth 1 may both be there, a
                    // second Eye 1 may not.
                    if (!known.Add((part.EquipmentType, part.EquipmentId)))
                        throw row.Error($"has the number of another part: {part.EquipmentType} {part.EquipmentId}");
                }
            )
        );
        foreach (var kind in Kinds)
            if (!made.Exists(part => part.EquipmentType == kind.EquipmentType && part.EquipmentId == 1))
                throw parts.Error($"lacks the {kind.EquipmentType} 1, which every robot has from the start");
        // Kinds stay apart only while a part's own number is below a million.
        foreach (var part in made)
            (part.Level, part.ModelId) = (1, ModelsOfKind * (int)part.EquipmentType + part.EquipmentId);
        return [.. made];
    }

    static void Grade(Equipment leg, CsvRow row)
    {
        leg.EquipmentType = EquipmentType.Leg;
        // A durability of 0 gets the S here, since the steps would make it an E.
        leg.DurabilityGrade =
            leg.Durability == 0 ? AlphabeticalGrade.S : Alphabetical(leg.Durability, 600, 700, 800, 900, 1000);
        leg.SpeedGrade = Alphabetical(Fastest(leg), 100, 115, 130, 150, 170);
        leg.FlexibilityGrade = Alphabetical((int)leg.Flexibility, 15, 20, 25, 30, 38);
        leg.ElevationGrade = Alphabetical(leg.Elevation, 1650, 1700, 2300, 3400, 4300);
        leg.OnRoadGrade = Symbolic(row.Number("SpeedForRoad"));
        leg.OffRoadGrade = Symbolic(row.Number("SpeedForGrass"));
        leg.RailroadGrade = Symbolic(row.Number("SpeedForRailroad"));
        leg.WaterGrade = Symbolic(row.Number("SpeedForWater"));
    }

    /// <summary>
    /// The best ground alone decides, so a leg that is slow elsewhere can still grade high.
    /// </summary>
    static int Fastest(Equipment leg) =>
        new[] { leg.SpeedForRoad, leg.SpeedForPath, leg.SpeedForGrass, leg.SpeedForRailroad, leg.SpeedForWater }.Max();

    /// <summary>
    /// Each step reached lifts the grade by one, so steps and enum must both ascend: durability 850
    /// reaches 600, 700 and 800, three above E.
    /// </summary>
    static AlphabeticalGrade Alphabetical(int value, params int[] steps) =>
        AlphabeticalGrade.E + steps.Count(step => value >= step);

    static SymbolicGrade Symbolic(int speed) =>
        speed >= 118 ? SymbolicGrade.Nijumaru
        : speed >= 85 ? SymbolicGrade.Maru
        : SymbolicGrade.Sankaku;
}
