namespace Engine;

/// <summary>Stands for a component whose class isn't there. That was reported; what belongs to it isn't reported again.</summary>
internal sealed class MissingClass : Component;
