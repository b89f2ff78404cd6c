using System.Collections;
using Brevant;

/// <summary>The cover that shows on the way to another place, with that place's name.</summary>
static class TitleCard
{
    const string Name = "ui_TransportationTransition_title";
    const int MostFrames = 600;

    const string Train = "ui_transition_station";

    public static readonly MapTransition.Param Cover = new() { AssetPath = "Map/Transition/" + Name, AssetName = Name },
        Ride = new() { AssetPath = "Map/Transition/" + Train, AssetName = Train };

    /// <summary>Writes on the card as soon as it is there. `over` and `under` are small lines. Without `doors` the doors keep their colour.</summary>
    public static IEnumerator Write(string title, string over, string under, string? doors = null)
    {
        SceneObject? card = null;
        for (var frame = 0; card is null && frame < MostFrames; frame++)
        {
            yield return null;
            card = SceneObject.FindByName("TitleRoot");
        }
        Write(card, "Title", title);
        Write(card, "LocationRoot/PrefecturesWindow/Prefectures", over);
        Write(card, "LocationRoot/EnglishTitleWindow/Prefectures", under);
        if (
            Color.TryParse(doors ?? "", out var color)
            && card?.Parent?.GetInChildren<AnimTriggerReceiver>()?.Object is { } gate
        )
            foreach (var door in (string[])["Left", "Right"])
                gate.Find(door)?.Get<Image>()?.Color = color;
    }

    static void Write(SceneObject? card, string place, string text)
    {
        if (card?.Find(place)?.Get<Text>() is { } line)
            line.Value = text;
    }
}
