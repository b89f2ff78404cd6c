namespace Brevant;

public static class IntExtension
{
    public static string GetOrdinalName(this int self) => self + Suffix(self);

    /// <summary>Returns an ordinal such as "1st". `ordinalSize` is how much larger its letters are than the digits.</summary>
    public static string GetOrdinalNameRich(this int self, int ordinalSize) =>
        $"{self}<size={(ordinalSize > 0 ? "+" : "")}{ordinalSize}>{Suffix(self)}</size>";

    static string Suffix(int number) =>
        number switch
        {
            1 => "st",
            2 => "nd",
            3 => "rd",
            _ => "th",
        };
}
