namespace Engine;

/// <summary>Something on a sheet that may feel fingers: a graphic, or a scroll area as a whole.</summary>
internal readonly record struct Feeler(Component Component, Surroundings Around)
{
    public bool FeelsPointers => Component is not Graphic graphic || graphic.FeelsPointers;
}
