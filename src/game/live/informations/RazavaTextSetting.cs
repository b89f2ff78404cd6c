/*
 * Turns a Text's value into one character per line and sets its scale and position by the number
 * of characters.
 */
namespace Brevant.Live;

/// <summary>Writes the text of a sign on the stage downwards. Long texts are smaller.</summary>
public static class RazavaTextSetting
{
    public const int BIGTEXT_MAXLENGTH = 5;
    public const float BIGTEXT_CHARSIZE = .02f,
        SMALLTEXT_CHARSIZE = .0115f;
    public static readonly Vector3 BIGTEXT_LOCALPOSITION = new(0, 1.33f, 0),
        SMALLTEXT_LOCALPOSITION = new(0, 1.42f, 0);

    public static void SetupTextMesh(Text mesh)
    {
        // Must be read before the line breaks go in, since they double the length: 5 characters
        // stay big, but would count as 10 afterwards.
        var isLong = mesh.Value.Length > BIGTEXT_MAXLENGTH;
        mesh.Transform.LocalScale = new Vector3(isLong ? SMALLTEXT_CHARSIZE : BIGTEXT_CHARSIZE);
        mesh.Transform.LocalPosition = isLong ? SMALLTEXT_LOCALPOSITION : BIGTEXT_LOCALPOSITION;
        mesh.Value = string.Concat(mesh.Value.Select(sign => $"{sign}\n"));
    }
}
