using System.Collections;
using Brevant;

/// <summary>The cover that shows on the way to another place, with that place's name.</summary>
static class TitleCard
{
    const string Name = "ui_TransportationTransition_title";
    const int MostFrames = 600;
    const string PrefecturePlate = "LocationRoot/PrefecturesWindow",
        EnglishTitle = "LocationRoot/EnglishTitleWindow/Prefectures";

    const string Train = "ui_transition_station";

    public static readonly MapTransition.Param Cover = new() { AssetPath = "Map/Transition/" + Name, AssetName = Name },
        Ride = new() { AssetPath = "Map/Transition/" + Train, AssetName = Train };

    /// <summary>Writes on the card as soon as it is there. The doors, the prefecture's plate and the English title take the colour, if there is one.</summary>
    public static IEnumerator Write(string title, string prefecture, string english, string? color = null)
    {
        SceneObject? card = null;
        for (var frame = 0; card is null && frame < MostFrames; frame++)
        {
            yield return null;
            card = SceneObject.FindByName("TitleRoot");
        }
        Write(card, "Title", title);
        Write(card, PrefecturePlate + "/Prefectures", prefecture);
        Write(card, EnglishTitle, english);
        if (card is null || !Color.TryParse(color ?? "", out var tone))
            yield break;
        card.Find(PrefecturePlate)?.Get<Image>()?.Color = tone;
        card.Find(EnglishTitle)?.Get<Text>()?.Color = tone;
        if (card.Parent?.GetInChildren<AnimTriggerReceiver>()?.Object is { } gate)
            foreach (var door in (string[])["Left", "Right"])
                gate.Find(door)?.Get<Image>()?.Color = tone;
    }

    static void Write(SceneObject? card, string place, string text)
    {
        if (card?.Find(place)?.Get<Text>() is { } line)
            line.Value = text;
    }
}
