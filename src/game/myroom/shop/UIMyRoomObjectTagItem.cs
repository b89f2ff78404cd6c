using Brevant.Net;

namespace Brevant;

/// <summary>The name of a theme that a piece belongs to.</summary>
public class UIMyRoomObjectTagItem : Component
{
    Text m_CaptionText;

    public static void CreateAll(IEnumerable<MyRoomTheme> themes, UIMyRoomObjectTagItem cell, Transform root)
    {
        foreach (var theme in themes)
            cell.Copy(root).m_CaptionText.Value = theme.Name;
    }
}
