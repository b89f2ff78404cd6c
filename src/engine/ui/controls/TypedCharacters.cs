/*
 * Filters typed characters one at a time by the kind of input. `Narrow` has to come before
 * `Allows`, which takes only ASCII digits for numbers and would refuse a wide one.
 */
namespace Engine;

public enum TextInputKind
{
    Anything,
    WholeNumber,
    Number,
    LettersAndDigits,
    Name,
    Email,
    Password,
}

/// <summary>Which characters each kind of input takes.</summary>
internal static class TypedCharacters
{
    const char FirstWide = '！',
        LastWide = '～';
    /// <summary>
    /// The wide forms lie in the same order as ASCII, so one subtraction maps them: '５' is 0xFF15,
    /// less 0xFEE0 gives 0x35, '5'.
    /// </summary>
    const int WidthOffset = 0xFEE0;

    /// <summary>Japanese input methods write digits and Latin letters wide, also where only narrow ones count.</summary>
    public static char Narrow(TextInputKind kind, char typed) =>
        kind is not (TextInputKind.Anything or TextInputKind.Name) && typed is >= FirstWide and <= LastWide
            ? (char)(typed - WidthOffset)
            : typed;

    /// <summary>
    /// `text` is what stands there before `typed` goes in at `place`. `Anything` and `Password`
    /// fall to the last arm and take everything.
    /// </summary>
    public static bool Allows(TextInputKind kind, string text, int place, char typed) =>
        kind switch
        {
            TextInputKind.WholeNumber => char.IsAsciiDigit(typed) || IsSign(text, place, typed),
            TextInputKind.Number => char.IsAsciiDigit(typed)
                || IsSign(text, place, typed)
                || typed == '.' && !text.Contains('.'),
            TextInputKind.LettersAndDigits => char.IsAsciiLetterOrDigit(typed),
            TextInputKind.Name => char.IsLetterOrDigit(typed)
                || char.IsSurrogate(typed)
                || typed is ' ' or '　' or '\'' or '-' or '・' or 'ー',
            TextInputKind.Email => char.IsAsciiLetterOrDigit(typed)
                || "!#$%&'*+-/=?^_`{|}~.".Contains(typed)
                || typed == '@' && !text.Contains('@'),
            _ => true,
        };

    /// <summary>
    /// In "5" a '-' fits at place 0; in "-5" it is refused.
    /// </summary>
    static bool IsSign(string text, int place, char typed) => typed == '-' && place == 0 && !text.StartsWith('-');
}
