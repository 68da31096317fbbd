namespace Game;

// Shows how far a download is, in per cent.
public interface IDownloadGauge
{
    void SetDownloadGage(float value);
}
