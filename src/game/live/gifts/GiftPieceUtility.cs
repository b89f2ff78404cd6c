using Brevant.Net;

namespace Brevant;

/// <summary>Gifts from their pieces, and the sizes in which the town shows them: small, medium, large.</summary>
public static class GiftPieceUtility
{
    public const int CoinItemId = CommonItem.COIN_ITEM_ID;

    public static readonly float[] ALE_SCALE_SIZE = [3.5f, 6, 9];
    public static readonly Vector3[] ALE_POS = [new(0, 3.4f, 0), new(0, 3.8f, 0), new(0, 4, 0)];
    public static readonly Vector3[] ALE_SCALE = Array.ConvertAll(ALE_SCALE_SIZE, size => new Vector3(size));
    public static readonly Vector3[] CUBE_POS = [new(0, 6, 0), new(0, 6.2f, 0), new(0, 6, 0)];
    public static readonly Vector3[] CUBE_SCALE = [new(0.6f), new(0.9f), new(1.4f)];

    public static GiftItemObjectSize ClampSizeIndexStoL(GiftItemObjectSize size) =>
        size switch
        {
            GiftItemObjectSize.ExtraSmall => GiftItemObjectSize.Small,
            GiftItemObjectSize.ExtraLarge => GiftItemObjectSize.Large,
            _ => size,
        };

    /// <summary>How many gifts can be put together from what the user holds, by pieces and coins.</summary>
    public static int GetRestoreNum(UserGiftPiece piece) => Math.Min(ByPieces(piece), ByCoins(piece));

    public static bool IsRestorePiece(UserGiftPiece piece) => ByPieces(piece) > 0;

    public static bool IsRestoreCoin(UserGiftPiece piece) => ByCoins(piece) > 0;

    static int ByPieces(UserGiftPiece piece) =>
        piece.Gift is { RequirePieceAmount: > 0 } gift ? piece.Amount / gift.RequirePieceAmount : 0;

    static int ByCoins(UserGiftPiece piece) =>
        piece.Gift is { ExchangeCostCoin: > 0 } gift
            ? UserManager.I.GetItemAmount(CoinItemId) / gift.ExchangeCostCoin
            : int.MaxValue;
}
