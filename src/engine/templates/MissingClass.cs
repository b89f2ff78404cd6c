namespace Engine;

/// Stands for a component whose class isn't there. That was reported; what belongs to it isn't reported again.
internal sealed class MissingClass : Component;
