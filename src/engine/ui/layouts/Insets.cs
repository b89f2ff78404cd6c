namespace Engine;

public readonly record struct Insets(float Left, float Top, float Right, float Bottom);
