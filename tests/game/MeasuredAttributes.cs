namespace Tests.Game;

/// <summary>A measurement rather than a test: it runs only when this environment variable says how often.</summary>
sealed class MeasuredFactAttribute : FactAttribute
{
    public MeasuredFactAttribute(string variable) => Skip = ReasonToSkip(variable);

    internal static int Times(string variable) => int.Parse(Environment.GetEnvironmentVariable(variable) ?? "0");

    internal static string? ReasonToSkip(string variable) =>
        Times(variable) > 0 ? null : $"it measures as often as the variable {variable} says";
}

/// <summary>The same for a test with several cases.</summary>
sealed class MeasuredTheoryAttribute : TheoryAttribute
{
    public MeasuredTheoryAttribute(string variable) => Skip = MeasuredFactAttribute.ReasonToSkip(variable);
}
