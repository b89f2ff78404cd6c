/// <summary>What a page of the help is about, in the order of its titles.</summary>
public enum HelpType
{
    Rule = 0,
    Stamina = 1,
    Shooting = 2,
    Leg = 3,
    OtherParts = 4,
    Minimap = 5,
    Quest = 6,
    Fishing = 7,
    Room = 8,
    Other = 9,
}
