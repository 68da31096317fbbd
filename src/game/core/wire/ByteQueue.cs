namespace Game;

// Received bytes in a ring until whole messages can be cut from them.
public sealed class ByteQueue(int size)
{
    byte[] _data = new byte[size], spare = [];
    int _write_position, _read_position, _size;

    public int dataSize => _size;
    public int Capacity => _data.Length;

    public void Enqueue(ReadOnlySpan<byte> bytes)
    {
        if (bytes.IsEmpty) return;
        if (_data.Length - _size < bytes.Length) SetCapacity(Math.Max(_data.Length * 2, _size + bytes.Length));
        int first = Math.Min(bytes.Length, _data.Length - _write_position);
        bytes[..first].CopyTo(_data.AsSpan(_write_position));
        bytes[first..].CopyTo(_data);
        _write_position = (_write_position + bytes.Length) % _data.Length;
        _size += bytes.Length;
    }

    // What can be read in one piece from the front. Bytes that continue at the ring's beginning need SwitchBuffer first.
    public ReadOnlySpan<byte> DequeueInfo() => _data.AsSpan(_read_position, Math.Min(_size, _data.Length - _read_position));

    public void DequeueComplete(int size)
    {
        if (size == 0) return;
        _read_position = (_read_position + size) % _data.Length;
        _size -= size;
    }

    // Brings all bytes into one piece.
    public void SwitchBuffer()
    {
        if (_read_position + _size <= _data.Length) return;
        if (spare.Length != _data.Length) spare = new byte[_data.Length];
        MoveTo(spare);
    }

    public void SetCapacity(int capacity)
    {
        if (capacity < Math.Max(1, _size)) return;
        MoveTo(new byte[capacity]);
    }

    // Keeps so many bytes at the front.
    public void Cut(int size)
    {
        if (size >= _size) return;
        (_size, _write_position) = (size, (_read_position + size) % _data.Length);
    }

    public void Clear() => _write_position = _read_position = _size = 0;

    void MoveTo(byte[] storage)
    {
        var first = DequeueInfo();
        first.CopyTo(storage);
        _data.AsSpan(0, _size - first.Length).CopyTo(storage.AsSpan(first.Length));
        (_data, spare) = (storage, _data);
        _read_position = 0;
        _write_position = _size % _data.Length;
    }
}
