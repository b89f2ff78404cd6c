namespace Engine;

/// <summary>What the objects above a graphic do to it: how much of it shows, and what cuts it.</summary>
internal readonly record struct Surroundings(float Alpha, BoxMask? Clip, Mask? Mask);
