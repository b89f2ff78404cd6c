using System.Collections;

/// <summary>The chips on a spot of the table: a small pile with its amount.</summary>
public class UIMapMiniGameCasinoBetChip : Component
{
    /// <summary>The value of a chip of each colour.</summary>
    public static readonly int[] Kinds = [1, 5, 25];

    const int Highest = 10;
    const float Thickness = 7,
        Fall = 60,
        FallSeconds = 0.16f,
        FlySeconds = 0.5f,
        NextFlight = 0.08f;

    /// <summary>How far before the rake a pile's middle lies.</summary>
    const float Reach = 40;

    Box m_Pile;
    Image m_Piece;
    Sprite[] m_Sprites = [];
    Text m_AmountText;
    Text m_EarnedText;

    public RouletteSpot Spot { get; private set; }
    public int Amount { get; private set; }

    public void Setup(RouletteSpot spot)
    {
        Spot = spot;
        Object.Get<Box>()!.Anchored = new Vector2(spot.Middle.X, -spot.Middle.Y);
    }

    /// <summary>Adds chips, and changes small ones into larger ones where possible.</summary>
    public void Add(int amount)
    {
        Amount += amount;
        m_AmountText.Value = Amount.ToString();
        foreach (var piece in m_Pile.Object.Children.ToArray())
            piece.Destroy();
        var pieces = PiecesOf(Amount);
        for (var i = 0; i < pieces.Length; i++)
        {
            var piece = m_Piece.Copy(m_Pile.Object);
            piece.Sprite = m_Sprites[pieces[i]];
            var box = piece.Object.Get<Box>()!;
            box.Anchored = new Vector2(0, i * Thickness);
            if (i < pieces.Length - 1)
                continue;
            box.Anchored += new Vector2(0, Fall);
            box.AnchorTo(new Vector2(0, i * Thickness), FallSeconds);
        }
    }

    /// <summary>The kinds of chips that make up this amount, the most valuable ones at the bottom. A pile has at most `Highest` of them.</summary>
    static int[] PiecesOf(int amount)
    {
        var pieces = new List<int>();
        for (var kind = Kinds.Length - 1; kind >= 0; kind--)
        {
            pieces.AddRange(Enumerable.Repeat(kind, amount / Kinds[kind]));
            amount %= Kinds[kind];
        }
        return [.. pieces.Take(Highest)];
    }

    /// <summary>Shows what the player has won with these chips.</summary>
    public void ShowEarned(int earned)
    {
        m_EarnedText.Value = $"+{earned}";
        m_EarnedText.Object.ActiveSelf = true;
        Object.Order = Object.Parent!.Children.Count - 1;
    }

    /// <summary>The rake has come to this place of the table.</summary>
    public void Push(float rake)
    {
        var box = Object.Get<Box>()!;
        box.Anchored = box.Anchored with { X = Math.Max(box.Anchored.X, rake + Reach) };
    }

    /// <summary>The chips fly to this place one by one, the topmost first; `onArrived` is called for each. Ends with the last.</summary>
    public IEnumerator FlyTo(Vector3 place, Action onArrived)
    {
        m_AmountText.Object.ActiveSelf = false;
        Tween? last = null;
        foreach (var (i, piece) in m_Pile.Object.Children.Reverse().ToArray().Index())
            last = piece
                .Transform.MoveTo(place, FlySeconds, inWorld: true)
                .Delay(NextFlight * i)
                .Ease(Easing.InQuad)
                .OnComplete(() =>
                {
                    piece.Destroy();
                    onArrived();
                });
        yield return last;
        Object.Destroy();
    }
}
