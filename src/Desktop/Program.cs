Console.WriteLine("Honeymoor");
