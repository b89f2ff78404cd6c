using Brevant.Net;

/// <summary>The card on the way into a dungeon.</summary>
public static class UIMapDungeonTransition
{
    public static void Attach(SceneObject cover, NamedAreaCommon area) =>
        TitleCard.Write(cover, area.Name, area.PrefectureName, area.EnName);
}
