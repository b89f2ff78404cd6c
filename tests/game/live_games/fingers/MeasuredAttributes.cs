namespace Tests.Game.LiveGames;

/// Measures rather than tests: it runs when the variable ROUNDS says how often.
sealed class MeasuredFactAttribute : FactAttribute
{
    internal const string Reason = "it measures so many rounds as the variable ROUNDS says";

    internal static readonly int Rounds = int.Parse(Environment.GetEnvironmentVariable("ROUNDS") ?? "0");

    public MeasuredFactAttribute() => Skip = Rounds > 0 ? null : Reason;
}

sealed class MeasuredTheoryAttribute : TheoryAttribute
{
    public MeasuredTheoryAttribute() => Skip = MeasuredFactAttribute.Rounds > 0 ? null : MeasuredFactAttribute.Reason;
}
