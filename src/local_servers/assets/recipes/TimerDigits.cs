/*
 * Makes an svg for each sign in each of the two looks: `Files` pairs them, and `Picture` writes
 * the sign with the paint of its look into a text element.
 */
namespace LocalServers.Assets.Recipes;

/// <summary>The digits and the dot of a battle's timer: in ink, and in red with a glow for its last seconds.</summary>
sealed class TimerDigits : IRecipe
{
    /// <summary>
    /// Both paints go straight behind another attribute, so the space at their start must stay.
    /// </summary>
    const string Ink = """ fill="#28264A" """,
        Glow =
            """ fill="#D93A2C" stroke="#FF8A7A" stroke-opacity="0.35" stroke-width="9" stroke-linejoin="round" paint-order="stroke" """;

    /// <summary>
    /// The dot has a word for its file name but is drawn as a point: `Count_Glow_dot` shows ".".
    /// </summary>
    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        from look in ((string Name, string Paint)[])[("Count_", Ink), ("Count_Glow_", Glow)]
        from sign in (string[])["0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "dot"]
        select Picture(look.Name + sign, sign == "dot" ? "." : sign, look.Paint);

    static ContentFile Picture(string name, string sign, string paint)
    {
        var text = $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="120" height="160" viewBox="0 0 60 80" font-family="M PLUS 1" font-size="56" font-weight="900" text-anchor="middle">
              <text x="30" y="60"{paint}>{sign}</text>
            </svg>
            """;
        return ContentFile.Text($"Map/Shooting/TimerFonts/{name}.svg", text);
    }
}
