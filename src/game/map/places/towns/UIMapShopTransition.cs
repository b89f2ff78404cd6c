/// <summary>The card on the way into a town's shop and out of it.</summary>
public static class UIMapShopTransition
{
    public class Param
    {
        public string Name = "";
        public string PrefectureName = "";
        public string EnglishTitle = "";

        /// <summary>The colour of the prefecture's plate and of the English title. White leaves both as they are.</summary>
        public Color Color = Color.White;
    }

    public static void Attach(SceneObject cover, Param param)
    {
        var card = TitleCard.Write(cover, param.Name, param.PrefectureName, param.EnglishTitle);
        if (param.Color == Color.White)
            return;
        card?.Find(TitleCard.Plate)?.Get<Image>()?.Color = param.Color;
        card?.Find(TitleCard.English)?.Get<Text>()?.Color = param.Color;
    }
}
