/// The chips on a place of the felt: a small pile, and how many they are.
public class UIMapMiniGameCasinoBetChip : Component
{
    const int Highest = 5;
    const float Thickness = 7,
        Fall = 60,
        FallSeconds = 0.16f,
        FlySeconds = 0.5f;

    Box m_Pile;
    Image m_Piece;
    Text m_AmountText;

    public RouletteSpot Spot { get; private set; }
    public int Amount { get; private set; }

    public void Setup(RouletteSpot spot)
    {
        Spot = spot;
        Object.Get<Box>()!.Anchored = new Vector2(spot.Middle.X, -spot.Middle.Y);
    }

    public void Add(int amount)
    {
        Amount += amount;
        m_AmountText.Value = Amount.ToString();
        var height = m_Pile.Object.Children.Count;
        if (height >= Highest)
            return;
        var box = m_Piece.Copy(m_Pile.Object).Object.Get<Box>()!;
        box.Anchored = new Vector2(0, height * Thickness + Fall);
        box.AnchorTo(new Vector2(0, height * Thickness), FallSeconds);
    }

    /// To the player when it has won, else to the house; then it is gone.
    public Tween FlyTo(Vector3 place) =>
        Transform.MoveTo(place, FlySeconds, inWorld: true).Ease(Easing.InQuad).OnComplete(() => Object.Destroy());
}
