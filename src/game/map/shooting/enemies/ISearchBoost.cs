/// An item that shows all enemies while it lasts.
public interface ISearchBoost;
