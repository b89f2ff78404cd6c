/*
 * Writes a name into a Text, on request one character per line, and picks one of two pairs of
 * scale and position by its length. Set does the work; if GameSync is valid at creation, a
 * SyncTextMeshHandler on the Text's object also gets this component as its applier.
 */
using Brevant.Realtime;

namespace Brevant.Share;

/// <summary>Writes a user's name on an object. Long names are smaller.</summary>
public class UserNameTextMeshInformation : Component, IInstrumentCustomData, ITextMeshApplier
{
    public Text? TextMesh;
    public int BigTextMaxLength = 5;
    public float BigTextCharSize = .02f;
    public Vector3 BigTextLocalPosition = new(0, 1.33f, 0);
    public float SmallTextCharaSize = .0115f;
    public Vector3 SmallTextLocalPosition = new(0, 1.42f, 0);
    public bool IsVertical = true;
    public bool IsAdjustSize = true;

    protected override void OnCreated()
    {
        if (GameSync.IsValid && TextMesh.Exists())
            TextMesh.Object.Add<SyncTextMeshHandler>().SetApplier(this);
    }

    public void Set(string name)
    {
        if (!TextMesh.Exists())
            return;
        // Counts the bare name, before breaks are joined in: with the default limit, 5 characters
        // are big and 6 are small.
        if (IsAdjustSize)
            Adjust(TextMesh, name.Length > BigTextMaxLength);
        // Vertical text gets breaks only between characters and swaps some signs, such as '(' 0x28
        // + 0xFEE0 = 0xFF08; horizontal text stays as given.
        TextMesh.Value = IsVertical ? string.Join('\n', name.Select(ConvertHalfToFull)) : name;
    }

    public void Unset() => Set("");

    void Adjust(Text text, bool isLong)
    {
        text.Transform.LocalScale = new Vector3(isLong ? SmallTextCharaSize : BigTextCharSize);
        text.Transform.LocalPosition = isLong ? SmallTextLocalPosition : BigTextLocalPosition;
    }

    /// <summary>Characters that have to be rotated in vertical text.</summary>
    static char ConvertHalfToFull(char sign) =>
        sign switch
        {
            '(' or ')' or '=' or '[' or ']' or '{' or '}' or '~' => (char)(sign + 0xFEE0),
            '-' or '\uFF70' => '\u2010',
            '\u301C' => '\uFF5E',
            _ => sign,
        };
}
